using System.Collections.Concurrent;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Keeps the men's clothes in step with their uniforms. A team shares one kit, so that a change of players costs
/// nothing; a new kit is worn once it is finished.
/// </summary>
/// <param name="scale">2 makes textures of double size.</param>
/// <param name="hasFolds">Whether folds are painted on. Men in menus need none: their shader adds folds.</param>
sealed class Wardrobe(int scale = 1, bool hasFolds = true) : IDisposable {
    readonly Dictionary<Kit.Cloth, Kit> kits = [];
    readonly Dictionary<UniformManager, Outfit> outfits = [];
    readonly ConcurrentBag<Pixel[]> spareArrays = [];

    /// <summary>Whether all kits that were asked for are finished.</summary>
    internal bool IsReady {
        get {
            foreach (var kit in kits.Values) if (!kit.IsReady) return false;
            return true;
        }
    }

    Kit KitOf(UniformManager worn) {
        var cloth = Kit.Cloth.Of(worn);
        if (!kits.TryGetValue(cloth, out var kit)) kits[cloth] = kit = new(cloth, scale, hasFolds, spareArrays);
        return kit;
    }

    /// <summary>Whether the kit of this uniform has been asked for before.</summary>
    internal bool Knows(UniformManager worn) => kits.ContainsKey(Kit.Cloth.Of(worn));

    /// <summary>
    /// Whether the kit of this uniform is finished. If nobody has asked for it yet, work on it begins here, once no
    /// other kit is being made: of all the uniforms that a user flips through, only the last one is needed.
    /// </summary>
    /// <param name="mayBegin">False while something else needs the processor more.</param>
    internal bool IsReadyFor(UniformManager worn, bool mayBegin) =>
        kits.TryGetValue(Kit.Cloth.Of(worn), out var kit) ? kit.IsReady : mayBegin && IsReady && KitOf(worn).IsReady;

    /// <param name="waits">Whether to wait for a new kit.</param>
    internal Outfit Of(UniformManager worn, bool waits = false) {
        var kit = KitOf(worn);
        // Until his new kit is ready, a man keeps wearing the old one.
        if (!outfits.TryGetValue(worn, out var outfit) || outfit.Kit != kit && (waits || kit.IsReady))
            outfits[worn] = outfit = new(kit);
        outfit.Follow(worn);
        return outfit;
    }

    /// <summary>
    /// Throws away kits and outfits that nobody among <paramref name="wearers"/> wears or is about to wear.
    /// </summary>
    internal void KeepOnly(HashSet<UniformManager> wearers) {
        foreach (var worn in outfits.Keys.Where(worn => !wearers.Contains(worn)).ToArray()) outfits.Remove(worn);
        foreach (var (cloth, kit) in kits.ToArray()) {
            bool isWorn = outfits.Values.Any(outfit => outfit.Kit == kit)
                || wearers.Any(worn => Kit.Cloth.Of(worn) == cloth);
            if (!kit.IsReady || isWorn) continue;
            kit.Dispose();
            kits.Remove(cloth);
        }
    }

    /// <summary>Throws everything away: the match for which it was made is over.</summary>
    internal void Clear() {
        foreach (var kit in kits.Values) kit.Dispose();
        kits.Clear();
        outfits.Clear();
        spareArrays.Clear();
    }

    public void Dispose() => Clear();
}
