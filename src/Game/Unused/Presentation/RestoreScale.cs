namespace CornerOffice.Presentation;

/// <summary>Gives its object the original size again a few frames after its creation, even if it has got another parent since.</summary>
public sealed class RestoreScale : Behaviour
{
    [Authored] private int _afterFrames = 3;

    private Vector3 _originalLossyScale;
    private bool _assignedScale;

    protected override void OnCreate() => _originalLossyScale = Transform.LossyScale;

    protected override void OnFrame()
    {
        if (_afterFrames-- > 1 || _assignedScale) return;
        _assignedScale = true;
        var original = _originalLossyScale;
        var now = Transform.LossyScale;
        var factor = new Vector3(Ratio(original.X, now.X), Ratio(original.Y, now.Y), Ratio(original.Z, now.Z));
        Transform.LocalScale = Vector3.Scale(Transform.LocalScale, factor);
        Enabled = false;
    }

    private static float Ratio(float wanted, float present) => present == 0 ? 1 : wanted / present;
}
