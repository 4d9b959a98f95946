namespace CornerOffice.Flow;

/// <summary>Loads the next scene when an object has moved far enough to the right.</summary>
public sealed class ChangeSceneAfterWalking : Behaviour
{
    [Authored] private Transform _trackingTransform = null!;
    [Authored] private float _triggerX = 12;
    [Authored] private SceneReference? _nextScene;

    protected override void OnFrame()
    {
        if (_trackingTransform.Position.X <= _triggerX) return;
        Enabled = false;
        SceneController.LoadScene(_nextScene);
    }
}
