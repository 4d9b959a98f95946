namespace CornerOffice.Presentation;

/// <summary>Moves straight to a position in the world.</summary>
public sealed class MoveToPosition : Behaviour
{
    [Authored] private Vector3 _position;
    [Authored] private float _speed = 10;

    protected override void OnFrame() => Transform.Position = Vector3.MoveTowards(Transform.Position, _position, _speed * Time.Delta);
}
