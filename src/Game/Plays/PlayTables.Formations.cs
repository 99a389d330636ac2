using System.Runtime.InteropServices;

namespace OrvoFootball;

// Reads formations.
partial class PlayTables {
    const string LinemenRow = "_line";
    const int WordsPerSpot = 4, PlayerCount = 11;

    /// <summary>
    /// A row reads: iForm_Normal  I_Form  Normal  "2 WR | 2 RB | 1 TE"  QB 0 -0.75 QB_Cen  RB 0 -7 RB  ...
    /// </summary>
    void AddFormation(string[] row, Func<string, BaseFormation, SubFormation, FormationPositions> create) {
        if (row[0] == LinemenRow) {
            Add(LinemenRow, row[1..]);
            return;
        }
        string[] spots = row[4..];
        if (spots.Length < PlayerCount * WordsPerSpot) spots = [.. Find<string[]>(LinemenRow), .. spots];
        if (spots.Length != PlayerCount * WordsPerSpot)
            throw new FormatException($"a formation has {PlayerCount} spots");

        var positions = new Position[PlayerCount];
        var stances = new Stance[PlayerCount];
        float[] x = new float[PlayerCount];
        float[] z = new float[PlayerCount];
        for (int slot = 0; slot < PlayerCount; slot++) {
            var spot = spots.AsSpan(slot * WordsPerSpot);
            positions[slot] = Value<Position>(spot[0]);
            x[slot] = Number(spot[1]);
            z[slot] = Number(spot[2]);
            stances[slot] = Value<Stance>(spot[3]);
        }
        var formation = create(Text(row[3]), Value<BaseFormation>(row[1]), Value<SubFormation>(row[2]));
        formation.SetPositions(ImmutableCollectionsMarshal.AsImmutableArray(positions));
        formation.SetXLocations(ImmutableCollectionsMarshal.AsImmutableArray(x));
        formation.SetZLocations(ImmutableCollectionsMarshal.AsImmutableArray(z));
        formation.SetStances(ImmutableCollectionsMarshal.AsImmutableArray(stances));
        Add(row[0], formation);
    }
}
