using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>Finds the men of the current game, and how each is to be drawn now.</summary>
sealed class MenOnField(World world, Wardrobe wardrobe) {
    readonly List<Man> men = [];

    /// <summary>The men whom <see cref="Gather"/> found last.</summary>
    internal ReadOnlySpan<Man> Gathered => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(men);

    internal ReadOnlySpan<Man> Gather() {
        men.Clear();
        var camera = CameraMovement.instance;
        var scene = camera?.Jubilation;
        foreach (var player in world.FindAll<PlayerAI>()) {
            if (player.uniManager is not { upperBodyRenderer.enabled: true } uniform) continue;
            if (scene is null && camera?.IsSeen(player) == false) continue;
            if ((scene is null ? player.anim : scene.BodyOf(player)) is not { } body) continue;
            var (position, rotation) = body.Root.Drawn(world.Clock);
            var build = Build.Of(player.height, player.weight);
            men.Add(new(body.Figure(), position, rotation, build, wardrobe.Of(uniform)));
        }
        return Gathered;
    }
}
