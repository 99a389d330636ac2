namespace OrvoFootball;

/// <summary>How one piece of clothing looks: its picture, its color and, for helmets, its gloss.</summary>
public sealed class UniformMaterial {
    public const float Matte = 0.25f, Lacquer = 0.9f, Chrome = 2;

    public Picture? mainTexture;
    public Color color = Color.White;
    public float gloss = Lacquer;

    public UniformMaterial Copy() => new() { mainTexture = mainTexture, color = color, gloss = gloss };
}

/// <summary>
/// One part of a player's model, shown or hidden, with its materials. Others may wear the same material.
/// </summary>
public sealed class UniformRenderer {
    readonly UniformMaterial[] materials;
    readonly bool[] ownsMaterial;

    public UniformRenderer(int count = 1) {
        materials = [.. Enumerable.Range(0, count).Select(_ => new UniformMaterial())];
        ownsMaterial = [.. Enumerable.Repeat(true, count)];
    }

    /// <summary>Whether this part is drawn: the player wears it and is not hidden.</summary>
    public bool enabled { get => field && !isHidden; set; } = true;
    /// <summary>Set while the whole player is hidden. What he wears stays the same.</summary>
    internal bool isHidden;

    /// <summary>The current material. If others share it, a change shows on them, too.</summary>
    public UniformMaterial Shared(int index = 0) => materials[index];

    /// <summary>A material of this part alone: a shared one is copied first.</summary>
    public UniformMaterial Own(int index = 0) {
        if (!ownsMaterial[index]) {
            materials[index] = materials[index].Copy();
            ownsMaterial[index] = true;
        }
        return materials[index];
    }

    public void Share(UniformMaterial material, int index = 0) {
        materials[index] = material;
        ownsMaterial[index] = false;
    }
}
