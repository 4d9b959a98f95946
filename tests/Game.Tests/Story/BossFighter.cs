namespace CornerOffice.Tests.Story;

/// <summary>
/// Leads a hero against a boss with a player's controls. It walks up and hammers the attack button; one who has learnt the
/// tells also answers them, a quarter of a second after they begin.
/// </summary>
internal sealed class BossFighter : Behaviour
{
    private const float ReactionSeconds = 0.25f;
    private const float SafeDistance = 5.2f;
    private const float CornerX = 14;

    private CharacterMovement _hero = null!;
    private Puppet _hands = null!;

    public CharacterMovement Boss { get; set; } = null!;
    public bool KnowsTells { get; set; }

    private float WayToBoss => Boss.Position.X - _hero.Position.X;

    protected override void OnCreate()
    {
        _hero = RequireComponent<CharacterMovement>();
        _hands = GameObject.Lead();
    }

    protected override void OnFrame()
    {
        var wasAttacking = _hands.Attack;
        (_hands.Way, _hands.Jump, _hands.Attack) = (0, false, false);
        if (Boss == null || (KnowsTells && AnswerTell())) return;

        var way = WayToBoss;
        if (MathF.Abs(way) > 1.3f || Mathf.SideOf(way) != _hero.FacingDirection) _hands.Way = Mathf.SideOf(way);

        // A press in the midst of a blow would order the next one, and leave no time to answer.
        var holdsBack = KnowsTells && _hero.CurrentMovementState is { takeFullControl: true };
        _hands.Attack = MathF.Abs(way) < 1.7f && !wasAttacking && !holdsBack;
    }

    private bool AnswerTell()
    {
        var time = Boss.CurrentMovementStateTimer;
        switch (Boss.CurrentMovementState?.prefab?.Name)
        {
            case "Stampede Run":
                _hands.Jump = WayToBoss * Boss.FacingDirection < 1 && MathF.Abs(WayToBoss) < 4;
                return true;
            case "Sit-In" when time > 0.95f:
            case "Sit-In Drop":
                _hands.Jump = MathF.Abs(WayToBoss) < SafeDistance;
                return true;
            case "Handshake Grip" when time < 0.35f:
            case "Handshake" or "Stampede" or "Sit-In" when time > ReactionSeconds:
            case "Big Belly Bump" or "Big Dressing Down" when time is > ReactionSeconds and < 1.3f:
                KeepAway();
                return true;
            default:
                return false;
        }
    }

    /// <summary>In a corner it can only jump.</summary>
    private void KeepAway()
    {
        if (MathF.Abs(WayToBoss) > SafeDistance) return;
        var away = -Mathf.SideOf(WayToBoss);
        if (_hero.Position.X * away < CornerX) _hands.Way = away;
        else _hands.Jump = Boss.CurrentMovementStateTimer > 0.65f;
    }
}
