// Places of the people in the lower deck, for a near camera. They sit as in the crowd's texture.
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

sealed partial class StadiumBuilder {
    const int FrontRows = 8, AllRows = 56, SectionsPerMesh = 6;

    /// <summary>Meshes of the first rows. There are several, so that only those near the camera are drawn.</summary>
    internal List<StadiumMesh> FrontMeshes { get; } = [];
    /// <summary>Meshes of all other rows of the lower deck.</summary>
    internal List<StadiumMesh> BackMeshes { get; } = [];

    void AddFrontRows(Band band, (Vector3 Place, Vector3 Light)[,] points) {
        int along = 0;
        int[] first = new int[StadiumShape.WallPoints + 1];
        for (int place = 0; place < StadiumShape.WallPoints; place++)
            first[place + 1] = along += SeatsOf(WidthOf(band, place));
        for (int part = 0; part < StadiumShape.WallPoints; part += SectionsPerMesh) {
            StadiumMesh front = new();
            StadiumMesh behind = new();
            // Begins with the highest row, because people hide those behind them.
            for (int row = AllRows - 1; row >= 0; row--) {
                var mesh = row < FrontRows ? front : behind;
                for (int place = part; place < part + SectionsPerMesh; place++)
                    AddRow(mesh, band, points, place, row, first[place], first[place + 1]);
            }
            FrontMeshes.Add(front);
            BackMeshes.Add(behind);
        }
    }

    void AddRow(StadiumMesh mesh, Band band, (Vector3 Place, Vector3 Light)[,] points, int place, int row,
        int from, int to) {
        float rows = Vector2.Distance(band.From(place), band.To(place)) / RowDepth;
        float up = (row + 0.2f) / rows;
        if (row > rows - 1) return;
        int after = (place + 1) % StadiumShape.WallPoints;
        Vector3 right = shape.At(place, Vector2.Lerp(band.From(place), band.To(place), up));
        Vector3 left = shape.At(place + 1, Vector2.Lerp(band.From(after), band.To(after), up));
        float step = up * band.Steps;
        int low = (int)step;
        int high = Math.Min(low + 1, band.Steps);
        Vector3 Lit(int place) => Vector3.Lerp(points[place, low].Light, points[place, high].Light, step % 1);

        int line = row % CrowdPictures.Rows;
        for (int seat = from; seat < to; seat++) {
            // Columns of the crowd's texture run the other way.
            int column = CrowdPictures.Seats - 1 - seat % CrowdPictures.Seats;
            if (CrowdPictures.IsFree(column, line)) continue;
            float calm = 0, cheering = 0;
            for (int picture = 3; picture >= 0; picture--) {
                calm = calm * CrowdPictures.Stances + (int)CrowdPictures.StanceOf(column, line, picture);
                cheering = cheering * CrowdPictures.Stances + (int)CrowdPictures.StanceOf(column, line, picture + 4);
            }
            float brightness = 0.82f + 0.3f * Noise.At(column + 50, line);
            float along = (seat - from + 0.5f) / (to - from);
            var foot = Vector3.Lerp(right, left, along);
            var lit = Vector3.Lerp(Lit(place), Lit(place + 1), along) * brightness;
            ushort Corner(float x, float y) {
                mesh.Normals.Add(new(CrowdPictures.PersonAt(column, line) + (row == 0 ? 0 : 100), calm, cheering));
                return mesh.Add(StadiumShape.ToField(foot), new(x, y), lit, MoodOf(place, isUpper: false));
            }
            mesh.Face(Corner(-1, 0), Corner(1, 0), Corner(1, 1), Corner(-1, 1));
        }
    }
}
