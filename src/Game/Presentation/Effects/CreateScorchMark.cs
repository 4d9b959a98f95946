namespace CornerOffice.Presentation;

/// <summary>
/// Requests a scorch mark on the ground just below its object. Has no effect, because <c>EffectsController.CreateScorchMark</c> is empty.
/// </summary>
public sealed class CreateScorchMark : Behaviour
{
    private const float Reach = 1.25f;

    [Authored] private float _sizeM = 1;

    protected override void OnBegin()
    {
        if (Physics.SphereCast(Transform.Position.PlusY(0.25f), radius: 0.2f, Vector3.Down, out var hit, Reach, LayerMasks.Ground))
            EffectsController.CreateScorchMark(hit.Point.PlusY(0.02f), _sizeM);
    }
}
