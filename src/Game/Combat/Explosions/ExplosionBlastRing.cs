namespace CornerOffice.Combat;

/// <summary>A part of an explosion that lies on the ground below it. It is hidden if the explosion is high in the air.</summary>
public sealed class ExplosionBlastRing : Behaviour
{
    private const float CastStartHeight = 0.25f;

    [Authored] private float _maxHeightOffGround = 0.7f;

    /// <summary>Whether to leave a scorch mark. Has no effect, because <c>EffectsController.CreateScorchMark</c> is empty.</summary>
    [Authored] private bool _createScorchMark = true;
    [Authored] private float _scorchMarkSizeM = 1;

    protected override void OnCreate()
    {
        var from = Transform.Position.PlusY(CastStartHeight);
        if (!Physics.SphereCast(from, 0.2f, Vector3.Down, out var hit, _maxHeightOffGround + CastStartHeight, LayerMasks.Ground))
        {
            GameObject.SetActive(false);
            return;
        }
        Transform.Position = hit.Point.PlusY(0.05f);
        if (_createScorchMark) EffectsController.CreateScorchMark(hit.Point.PlusY(0.02f), _scorchMarkSizeM);
    }
}
