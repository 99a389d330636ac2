namespace OrvoFootball;

/// <summary>All that a team can wear: its uniforms, and the helmets, jerseys and pants that are its own.</summary>
public sealed class UniformSet {
    sealed record Piece(string Name, Picture? Texture);

    readonly List<Piece> helmets = [], jerseys = [], pants = [];
    readonly List<string> uniformNames = [];
    readonly Dictionary<string, UniformConfig> allUniforms = [];

    /// <summary>
    /// Reads the uniforms from their texts, and sorts the pieces by their file names: "jerseys_home" is a jersey.
    /// </summary>
    public UniformSet(IEnumerable<string> uniformTexts, IEnumerable<(string Name, Picture? Texture)> textures,
        TeamData? teamData = null) {
        foreach (var (file, texture) in textures) {
            if (file.IndexOf('_') is not (> 0 and var end)) continue;
            string name = file[(end + 1)..];
            if (PiecesOf(file[..end]) is not { } pieces) continue;
            if (pieces.Exists(piece => piece.Name == name)) {
                World.Current.Log.Warning($"A second piece of uniforms named '{file}' was skipped.");
                continue;
            }
            pieces.Add(new(name, texture));
        }
        foreach (string text in uniformTexts)
            if (UniformConfig.FromText(text, IsTextureABaseTexture) is { } config) Add(config);
        foreach (var config in teamData?.CustomUniforms ?? []) Add(config);
    }

    /// <summary>The uniforms of a team made by a user, which only use shared pieces.</summary>
    public UniformSet(TeamData teamData) : this([], [], teamData) { }

    void Add(UniformConfig config) {
        config.Mend();
        if (allUniforms.TryAdd(config.UniformSetName, config)) uniformNames.Add(config.UniformSetName);
        else World.Current.Log.Warning($"A second uniform named '{config.UniformSetName}' was skipped.");
    }

    List<Piece>? PiecesOf(string kind) => kind switch {
        "helmets" => helmets,
        "jerseys" => jerseys,
        "pants" => pants,
        _ => null,
    };
    List<Piece>? PiecesOf(UniformPiece type) => type switch {
        UniformPiece.Helmets => helmets,
        UniformPiece.Jerseys => jerseys,
        UniformPiece.Pants => pants,
        _ => null,
    };

    public int GetNumberOfUniforms() => allUniforms.Count;
    public string GetUniformNameByIndex(int uniformIndex) => uniformNames[uniformIndex];
    public UniformConfig GetUniformConfig(int uniformIndex) => allUniforms[uniformNames[uniformIndex]];
    public void SetUniformConfig(int uniformIndex, UniformConfig config) =>
        allUniforms[uniformNames[uniformIndex]] = config;
    /// <summary>The index of the uniform with that name, or 0 if there is none.</summary>
    public int GetUniformIndexByName(string uniformName) => Math.Max(uniformNames.IndexOf(uniformName), 0);
    public string[] GetNamesOfUniforms() => [.. uniformNames];

    public int GetNumberOfUniformPieces(UniformPiece type) {
        if (PiecesOf(type) is { } pieces) return pieces.Count;
        World.Current.Log.Warning($"Unexpected UniformPiece Type:{type}");
        return 0;
    }

    public string[]? GetNamesOfUniformPieces(UniformPiece type) =>
        PiecesOf(type)?.Select(piece => piece.Name).ToArray();
    public string GetUniformPieceNameByIndex(UniformPiece type, int pieceIndex) =>
        PiecesOf(type)?[pieceIndex].Name ?? "UNKNOWN";
    public Picture? GetPieceTexture(UniformPiece type, int pieceIndex) => PiecesOf(type)?[pieceIndex].Texture;
    public Picture? GetHelmetTexture(int pieceIndex) => GetPieceTexture(UniformPiece.Helmets, pieceIndex);
    public Picture? GetJerseyTexture(int pieceIndex) => GetPieceTexture(UniformPiece.Jerseys, pieceIndex);
    public Picture? GetPantTexture(int pieceIndex) => GetPieceTexture(UniformPiece.Pants, pieceIndex);

    int Find(UniformPiece type, string name) {
        string fileName = name.Replace(' ', '_');
        return PiecesOf(type)?.FindIndex(piece =>
            piece.Name.Equals(fileName, StringComparison.OrdinalIgnoreCase)) ?? -1;
    }

    /// <summary>
    /// The index of the piece with that name, or 0 if there is none. Case doesn't matter, and a space counts as "_".
    /// </summary>
    public int GetUniformPieceIndexByName(UniformPiece type, string uniformPieceName) =>
        Math.Max(Find(type, uniformPieceName), 0);
    /// <summary>Whether the team has a piece of its own with that name.</summary>
    public bool IsTextureABaseTexture(UniformPiece type, string textureName) => Find(type, textureName) >= 0;
    /// <summary>
    /// Whether the index belongs to one of the team's own pieces. Editors list the shared ones after these.
    /// </summary>
    public bool IsTextureIndexABaseTexture(UniformPiece type, int index) => index < (PiecesOf(type)?.Count ?? 0);

    public int GetPieceForUniformSet(int uniformIndex, UniformPiece type) =>
        PiecesOf(type) is null ? 0 : GetUniformPieceIndexByName(type, NameOf(GetUniformConfig(uniformIndex), type));

    static string NameOf(UniformConfig config, UniformPiece type) => type switch {
        UniformPiece.Helmets => config.HelmetName,
        UniformPiece.Jerseys => config.JerseyName,
        _ => config.PantName,
    };

    public Dictionary<UniformPiece, string> GetDefaultPiecesForUniform(string uniformName) {
        var config = allUniforms[uniformName];
        return Enum.GetValues<UniformPiece>().ToDictionary(type => type, type => NameOf(config, type));
    }

    /// <summary>Frees all pictures. The pieces keep their names and order.</summary>
    public void ClearAllTextures() {
        foreach (var pieces in (List<Piece>[])[helmets, jerseys, pants])
            for (int i = 0; i < pieces.Count; i++) pieces[i] = pieces[i] with { Texture = null };
    }
}
