namespace OrvoFootball;

/// <summary>The pictures of footballers that the menus show.</summary>
static class MenuPlayers {
    /// <summary>The picture of that name; none where the content is missing.</summary>
    internal static Picture? Still(string name) => PersistentData.instance.LoadBundle("menu_players")?.Load<Picture>(name);
}
