namespace OrvoFootball;

/// <summary>The pictures of players that the menus show.</summary>
static class MenuPlayers {
    /// <summary>The picture with that name, or null if the content is missing.</summary>
    internal static Picture? LoadPicture(string name) =>
        PersistentData.instance.LoadBundle("menu_players")?.Load<Picture>(name);
}
