namespace CornerOffice.Presentation;

/// <summary>
/// A number that floats over a character and adds up several hits in a row. Healing is a negative number, and is shown with a plus.
/// Nothing in the game creates one.
/// </summary>
public sealed class DamageNumber : Behaviour
{
    private const float DamageLifeFactor = 1.66f;
    private const float MinLifeToUpdate = 0.3f;
    private const float UpdateReach = 2.5f;
    private const float FollowRate = 8;
    private const float RiseSpeed = 0.4f;

    public TextMesh text = null!;
    public WorldSpaceSpringReveal springReveal = null!;

    /// <summary>Seconds until the number disappears. Damage is shown for longer than healing.</summary>
    [Authored] private float _life = 1;
    [Authored] private float _scaleAwayTime = 0.3f;

    private Vector3 _targetPosition;
    private Quaternion _targetRotation = Quaternion.Identity;
    private float _startLife;
    private int _currentNumber;
    private bool _busyScalingAway;
    private float _scaleAwayTimer;

    protected override void OnCreate() => _startLife = _life;

    protected override void OnFrame()
    {
        _life -= Time.Delta;
        if (_life > 0) Float();
        else ScaleAway();
    }

    public void Setup(Vector3 position, Quaternion rotation, int number, Color color)
    {
        springReveal.SetVisible(true);
        _targetPosition = position;
        _targetRotation = rotation;
        text.Color = color;
        Show(number);
        if (number > 0) _life = _startLife * DamageLifeFactor;
    }

    /// <summary>Returns whether a hit at a position should be added to this number.</summary>
    public bool ShouldUpdate(Vector3 position) => _life > MinLifeToUpdate && Vector3.Distance(Transform.Position, position) < UpdateReach;

    public void UpdateNumber(Vector3 position, int number)
    {
        _busyScalingAway = false;
        springReveal.bounceSpring.Bounce(xM: 1.004f, xSpeed: 4, yM: 0.6f, ySpeed: 10);
        _targetPosition = position;
        if (Camera.Main is { } camera) _targetRotation = Quaternion.LookRotation(camera.Transform.Forward);
        Show(_currentNumber + number);
        _life = number > 0 ? _startLife * DamageLifeFactor : _startLife;
    }

    private void Show(int number)
    {
        _currentNumber = number;
        text.Text = number > 0 ? number.ToString() : $"+{-number}";
    }

    private void Float()
    {
        var share = FollowRate * Time.Delta;
        var position = Vector3.Lerp(Transform.Position, _targetPosition, share) + Vector3.Up * (RiseSpeed * Time.Delta);
        Transform.SetPositionAndRotation(position, Quaternion.Slerp(Transform.Rotation, _targetRotation, share));
    }

    private void ScaleAway()
    {
        if (!_busyScalingAway)
        {
            _busyScalingAway = true;
            _scaleAwayTimer = _scaleAwayTime;
            springReveal.SetVisible(false);
            return;
        }
        _scaleAwayTimer -= Time.Delta;
        if (_scaleAwayTimer <= 0) Destroy(GameObject);
    }
}
