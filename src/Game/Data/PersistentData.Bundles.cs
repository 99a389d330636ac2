namespace OrvoFootball;

// The bundles of the content: each is opened once, and every scene gets the same one.
public sealed partial class PersistentData {
    /// <summary>The bundle of that name. A missing one is logged, and the next call looks again.</summary>
    public Bundle? LoadBundle(string bundleName) => World.Current.Content.Open(bundleName);

    /// <summary>Loaded bundles go by their names in lower case; any other spelling is not found.</summary>
    public bool HasBundleBeenLoaded(string name) =>
        name == name.ToLowerInvariant() && World.Current.Content.IsOpen(name);

    /// <summary>
    /// Closes the bundle. What was loaded from it stays valid, whatever <paramref name="unloadAllObjects"/> says.
    /// </summary>
    public void UnloadAssetBundle(Bundle? bundle, bool unloadAllObjects) {
        if (bundle is not null) World.Current.Content.Close(bundle.Name);
    }

    public void UnloadAssetBundle(string name, bool unloadAllObjects) {
        if (HasBundleBeenLoaded(name)) World.Current.Content.Close(name);
    }
}
