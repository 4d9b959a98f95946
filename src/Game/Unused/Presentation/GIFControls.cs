namespace CornerOffice.Presentation;

/// <summary>A key for recordings in development builds: F12 hides the UI that the effects camera draws, and shows it again.</summary>
public sealed class GIFControls : Behaviour
{
    /// <summary>Layers that are hidden together with the UI, even if <see cref="_cullingMaskNoUI"/> contains them.</summary>
    private static readonly LayerMask _neverRecorded = LayerMask.Of(0, 2);

    [Authored] private LayerMask _cullingMaskNoUI;

    private LayerMask _cullingMaskDefault;
    private bool _hideUI;

    private static Camera? EffectsCamera =>
        Application.IsDevelopment && CameraManager.HasInstance ? CameraManager.Instance.EffectsCamera.OrNull() : null;

    protected override void OnBegin()
    {
        if (EffectsCamera is not { } camera) return;
        _cullingMaskDefault = camera.CullingMask;
        _cullingMaskNoUI &= ~_neverRecorded;
    }

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.F12) || EffectsCamera is not { } camera) return;
        _hideUI = !_hideUI;
        camera.CullingMask = _hideUI ? _cullingMaskNoUI : _cullingMaskDefault;
    }
}
