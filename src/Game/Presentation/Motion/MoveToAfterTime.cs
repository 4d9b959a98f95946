namespace CornerOffice.Presentation;

/// <summary>Moves its object to a position at a constant speed, after a delay.</summary>
public sealed class MoveToAfterTime : Behaviour
{
    [Authored] private Vector3 _moveTo;
    [Authored] private float _delay = 1;
    [Authored] private float _speed = 1;

    private float _startTime;

    protected override void OnBegin() => _startTime = Time.Now;

    protected override void OnFrame()
    {
        if (Time.Now - _startTime > _delay) Transform.Position = Vector3.MoveTowards(Transform.Position, _moveTo, _speed * Time.Delta);
    }
}
