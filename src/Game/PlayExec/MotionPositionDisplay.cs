namespace OrvoFootball;

/// <summary>A marker on the grass where a man can be sent. The window draws it where its node is.</summary>
public sealed class MotionPositionDisplay : Component {
    /// <summary>Degrees a second.</summary>
    public const float rotationSpeed = 200;

    public Color displayColor = Color.White;

    protected override void Started() => Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
    protected override void LateFrame() => RotateDisplay();

    public void SetPosition(float x, float z) => Node.Position = new(x, 0.05f, z);
    public void Show() => Node.IsActive = true;
    public void Hide() => Node.IsActive = false;
    public void SetSelectedColor() => displayColor = OrvoFootballColors.brightBlue;
    public void ResetColor() => displayColor = Color.White;
    /// <summary>Turns the marker, flat on the grass.</summary>
    public void RotateDisplay() {
        float turn = float.DegreesToRadians(rotationSpeed * World.Current.Clock.Delta);
        Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
    }
}
