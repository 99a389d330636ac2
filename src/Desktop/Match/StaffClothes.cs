using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>Clothes of everybody beside the field who isn't a player. Equal clothes share a kit.</summary>
sealed class StaffClothes : IDisposable {
    readonly Dictionary<(Vector3 Shirt, Vector3 Pants, Vector3 Cap, bool IsStriped), Kit> kits = [];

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
        const float darkSkinLimit = 0.25f;
        var outfit = new Outfit(KitOf(worn));
        outfit.SetNumberAndSkin(who, UniformManager.skinTones[worn.Skin.X < darkSkinLimit ? ^2 : who % 3]);
        outfit.TakeOffArmor();
        return outfit;
    }

    Kit KitOf(in Clothes worn) {
        var key = (worn.Shirt, worn.Pants, worn.Cap, worn.IsStriped);
        if (kits.TryGetValue(key, out var kit)) return kit;
        var shirt = worn.IsStriped ? StripedCloth(worn) : PlainCloth(worn.Shirt);
        var cloth = new Kit.Cloth(shirt, PlainCloth(worn.Pants), PlainCloth(worn.Cap), 0, null);
        return kits[key] = new(cloth, scale: 1, hasFolds: true, spareArrays: null);
    }

    static Picture PlainCloth(Vector3 linear) {
        var color = PixelOf(linear);
        return new(1, 1, () => [color]);
    }

    /// <summary>Texture of a jersey with stripes that run down the trunk and along the sleeves.</summary>
    static Picture StripedCloth(in Clothes worn) {
        const int size = 512, stripeWidth = 9;
        Pixel light = PixelOf(worn.Shirt);
        Pixel dark = PixelOf(worn.Print);
        return new(size, size, () => {
            var pixels = new Pixel[size * size];
            for (int i = 0; i < pixels.Length; i++) pixels[i] = i % size / stripeWidth % 2 == 0 ? light : dark;
            return pixels;
        });
    }

    static Pixel PixelOf(Vector3 linear) {
        byte Part(float light) => (byte)(255 * MathF.Pow(Math.Clamp(light, 0, 1), 1 / 2.2f));
        return new(Part(linear.X), Part(linear.Y), Part(linear.Z));
    }

    public void Dispose() {
        foreach (var kit in kits.Values) kit.Dispose();
        kits.Clear();
    }
}
