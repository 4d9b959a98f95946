namespace CornerOffice.Character;

/// <summary>Puts the weight of a body somewhere else than its shape says: a drinker's bottle, a tumbler.</summary>
public sealed class SetCenterOfMass : Behaviour
{
    [Authored] private Vector3 _localCenterOfMass;
    [Authored] private Transform? _centerOfMassTransform;

    protected override void OnFrame()
    {
        RequireComponent<Rigidbody>().CenterOfMass =
            _centerOfMassTransform == null ? _localCenterOfMass : Transform.InverseTransformPoint(_centerOfMassTransform.Position);
        Enabled = false;
    }
}
