namespace CornerOffice.Character;

/// <summary>Moves a body's centre of mass, for example for a roly-poly toy.</summary>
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
