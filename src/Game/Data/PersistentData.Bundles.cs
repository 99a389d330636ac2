namespace OrvoFootball;

// The bundles of the content: each is opened once, and every scene gets the same one.
public sealed partial class PersistentData {
    /// <summary>None, and a line in the log, where there is none of that name; the next call looks again.</summary>
    public Bundle? LoadBundle(string bundleName) => World.Current.Content.Open(bundleName);

    /// <summary>Asks for the name as it is kept, in lower case.</summary>
    public bool HasBundleBeenLoaded(string name) => name == name.ToLowerInvariant() && World.Current.Content.IsOpen(name);

    /// <summary>Who still holds something of it keeps that, whatever is asked for.</summary>
    public void UnloadAssetBundle(Bundle? bundle, bool unloadAllObjects) {
        if (bundle is not null) World.Current.Content.Close(bundle.Name);
    }

    public void UnloadAssetBundle(string name, bool unloadAllObjects) {
        if (HasBundleBeenLoaded(name)) World.Current.Content.Close(name);
    }
}
