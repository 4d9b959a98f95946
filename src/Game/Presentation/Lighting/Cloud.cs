namespace CornerOffice.Presentation;

/// <summary>A cloud that drifts out of view to the left, and comes back from the right.</summary>
public sealed class Cloud : Behaviour
{
    private const float LeftEnd = -30;
    private const float RightEnd = 40;

    private float _speed;

    protected override void OnFrame()
    {
        var x = Transform.Position.X - _speed * Time.Delta;
        Transform.Position = Transform.Position.WithX(x < LeftEnd ? RightEnd : x);
    }

    public void Initialize(float speedMod) => _speed = Random.Range(1f, 3 * speedMod);
}
