namespace OrvoFootball;

/// <summary>Marks where a pass or a kick will come down. The window draws it while it is active.</summary>
public sealed class LandingSpotScript {
    const float HeightAboveGrass = 0.06f;

    public readonly Node trans = new() { Name = "Landing Spot", IsActive = false };

    public void ShowPassLocation(Vector3 position) {
        trans.JumpTo(position with { Y = HeightAboveGrass });
        trans.IsActive = true;
    }

    public void Hide() => trans.IsActive = false;
}
