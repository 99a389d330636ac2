using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>Clothes of officials, the chain crew and coaches, for when the camera is near enough to see their bodies. Equal clothes share a kit.</summary>
sealed class StaffClothes : IDisposable {
    readonly Dictionary<(Vector3 Shirt, Vector3 Trousers, Vector3 Cap, bool IsStriped), Kit> kits = [];

    internal bool IsReady {
        get {
            foreach (var kit in kits.Values) if (!kit.IsReady) return false;
            return true;
        }
    }

    /// <summary>Begins to make a kit on another thread.</summary>
    internal void Sew(in Clothes worn) => _ = KitOf(worn);

    /// <param name="who">Number that decides the person's face.</param>
    internal Outfit Dress(in Clothes worn, int who) {
        const float dark = 0.25f;
        var outfit = new Outfit(KitOf(worn));
        outfit.SetNumberAndSkin(who, UniformManager.skinTones[worn.Skin.X < dark ? ^2 : who % 3]);
        outfit.TakeOffArmor();
        return outfit;
    }

    Kit KitOf(in Clothes worn) {
        var key = (worn.Shirt, worn.Trousers, worn.Cap, worn.IsStriped);
        if (kits.TryGetValue(key, out var kit)) return kit;
        var cloth = new Kit.Cloth(worn.IsStriped ? Stripes(worn) : Plain(worn.Shirt), Plain(worn.Trousers), Plain(worn.Cap), 0, null);
        return kits[key] = new(cloth, scale: 1, hasFolds: true, sheets: null);
    }

    static Picture Plain(Vector3 linear) {
        var color = Painted(linear);
        return new(1, 1, () => [color]);
    }

    /// <summary>Texture of a jersey with stripes that run down the trunk and along the sleeves.</summary>
    static Picture Stripes(in Clothes worn) {
        const int size = 512, wide = 9;
        Pixel light = Painted(worn.Shirt), dark = Painted(worn.Print);
        return new(size, size, () => {
            var pixels = new Pixel[size * size];
            for (int i = 0; i < pixels.Length; i++) pixels[i] = i % size / wide % 2 == 0 ? light : dark;
            return pixels;
        });
    }

    static Pixel Painted(Vector3 linear) {
        byte Part(float light) => (byte)(255 * MathF.Pow(Math.Clamp(light, 0, 1), 1 / 2.2f));
        return new(Part(linear.X), Part(linear.Y), Part(linear.Z));
    }

    public void Dispose() {
        foreach (var kit in kits.Values) kit.Dispose();
        kits.Clear();
    }
}
