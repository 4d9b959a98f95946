namespace CornerOffice.Meta;

/// <summary>
/// A block of the review's tower. It stands for one floor, or for several of the same type in a row. It waits above its place, and then
/// falls into it.
/// </summary>
public sealed class TPRFloorObject : Behaviour
{
    private const float Gravity = 190;
    private const float SmashChance = 0.2f;

    public ScaleSpringBounce scaleBounce = null!;
    public TextMesh floorText = null!;

    /// <summary>The height of the block. If the template leaves it at 0, <see cref="Setup"/> sets it to the height of the floor.</summary>
    public float floorHeight;

    [Authored] private float _fallFromOffset = 5;
    [Authored] private float _dropSpeed = -35;
    [Authored] private EffectSoundBank? _dropSound;
    [Authored] private EffectSoundBank? _bounceSound;
    [Authored] private ParticleSystem? _dust;

    private float _originalY;
    private bool _isDropping;

    public FloorInfo AssociatedFloorInfo { get; private set; } = null!;
    public int AssociatedFloorIndex { get; private set; }
    public bool Dropped { get; set; }

    /// <summary>The height of the floor's middle after the floor has fallen.</summary>
    public float MidPoint => Transform.Parent!.Position.Y + _originalY + floorHeight / 2;

    protected override void OnFrame()
    {
        if (!_isDropping) return;
        var y = Transform.LocalPosition.Y + _dropSpeed * Time.Delta;
        _dropSpeed -= Gravity * Time.Delta;
        Transform.SetLocalY(MathF.Max(y, _originalY));
        if (y > _originalY) return;
        _isDropping = false;
        Dropped = true;
        Bounce();
    }

    public void Setup(FloorInfo floor, int index, int numberOfFloorInfos)
    {
        AssociatedFloorInfo = floor;
        AssociatedFloorIndex = index;
        if (floorHeight == 0) floorHeight = floor.FloorHeight;
        var kind = LocalisationManager.LocaliseKey(RoomInfo.GetRoomTypeLocKey(floor.roomType));
        var number = string.Format(LocalisationManager.LocaliseKey("Number Of"), numberOfFloorInfos);
        floorText.Text = $"{kind}\n<size=140%>{number}</size>";
        _originalY = Transform.LocalPosition.Y;
        Transform.SetLocalY(_originalY + _fallFromOffset);
    }

    public void Drop()
    {
        if (Dropped || _isDropping) return;
        _isDropping = true;
        _dropSound.Play();
    }

    public void Bounce()
    {
        scaleBounce.Bounce(xM: 1, xSpeed: 12, yM: 1, ySpeed: 12);
        foreach (var window in GetComponentsInChildren<MenuWindowBreaking>())
            if (RandomUtils.Chance(SmashChance)) window.Smash();
        if (_dust != null) _dust.Play();
        _bounceSound.Play();
    }

    public void SetExamined(bool shouldSet)
    {
        if (shouldSet) Bounce();
    }

    public void SetExaminedDebug() => Bounce();
}
