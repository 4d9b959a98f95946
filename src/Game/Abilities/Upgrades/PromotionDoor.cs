namespace CornerOffice.Abilities;

/// <summary>
/// A door that opens and glows when the experience bar is full. When the first hero walks into it, all players are promoted.
/// </summary>
public sealed class PromotionDoor : WalkInCollectible
{
    private const float SecondsUntilOpening = 0.66f;
    private const float SecondsUntilUsable = 1;
    private const float OpenAngle = 120;

    /// <summary>The parts that are only visible while the door is open.</summary>
    [Authored] private GameObject _activeDoor = null!;

    /// <summary>The object with the collider by which heroes find the door.</summary>
    [Authored] private GameObject _activeDoorTrigger = null!;

    /// <summary>The moving part of the door. It turns about its hinge.</summary>
    [Authored] private Transform _doorObject = null!;

    [Authored] private Light _glow = null!;
    [Authored] private GameObject _star = null!;
    [Authored] private GameObject _glowBox = null!;
    [Authored] private GameObject _offBox = null!;
    [Authored] private EffectSoundBank? _openDoorSound;
    [Authored] private bool _debugOpen;

    private Color _lightColor;
    private Routine? _activateRoutine;
    private Tween? _swing;

    public FloorHolder? FloorHolder { get => field.OrNull(); private set; }
    public bool IsOpening => _activateRoutine is { HasEnded: false };
    public bool IsOpen => _activeDoorTrigger.ActiveSelf;

    /// <summary>The seconds that the door takes to swing, in game time. They are half a second in real time.</summary>
    private static float SwingSeconds => 0.5f * Time.Scale;

    protected override void OnBegin()
    {
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.RegisterPromotionDoor(this);
        FloorHolder = GetComponentInParent<FloorHolder>();
        _lightColor = _glow.Color;
        _activeDoorTrigger.SetActive(false);
        SetLit(false);
        if (_debugOpen) Activate();
    }

    public bool IsInFloor(FloorHolder floorHolder) => FloorHolder == floorHolder;

    public void Activate()
    {
        _activateRoutine?.Stop();
        _activateRoutine = StartRoutine(Open());
    }

    /// <summary>Shows the door opening, with its light and sound. Heroes can't use it yet.</summary>
    public void OpenDoor()
    {
        SetLit(true);
        Swing(OpenAngle);
        _glow.Color = Color.Black;
        Tween.Run(this, SwingSeconds, share => _glow.Color = Color.Lerp(Color.Black, _lightColor, share));
        _openDoorSound.Play(Transform.Position);
    }

    public void CloseDoor()
    {
        _activateRoutine?.Stop();
        _activeDoorTrigger.SetActive(false);
        SetLit(false);
        Swing(0);
    }

    public void Use()
    {
        CloseDoor();
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.EnterPromotionDoor(this);
    }

    public override void Collect(CharacterMovement character) => Use();
    public override float CollectRange() => 0.6f;

    private IEnumerator Open()
    {
        yield return Wait.Seconds(SecondsUntilOpening);
        OpenDoor();
        yield return Wait.Seconds(SecondsUntilUsable);
        _activeDoorTrigger.SetActive(true);
    }

    private void SetLit(bool isLit)
    {
        _glow.Enabled = isLit;
        _activeDoor.SetActive(isLit);
        _star.SetActive(isLit);
        _glowBox.SetActive(isLit);
        _offBox.SetActive(!isLit);
    }

    private void Swing(float angle)
    {
        _swing?.Stop();
        _swing = Tween.Rotate(_doorObject, new(0, angle, 0), SwingSeconds);
    }
}
