using CornerOffice.Playtest;

namespace CornerOffice.Tests.Bosses;

/// <summary>
/// Plays a hero against a boss with a player's controls. The hero walks up to the boss and keeps pressing the attack button. If
/// <see cref="KnowsTells"/> is true, the hero also evades attacks that the boss announces, like a careful playtester who has practised
/// against the boss. The hero begins to evade an attack a quarter of a second after it can be seen.
/// </summary>
internal sealed class BossFighter : Behaviour
{
    private const float PressSeconds = 0.1f;

    private readonly Queue<(float time, Figure boss, Hazard[] hazards)> _unnoticed = [];
    private CharacterMovement _hero = null!;
    private Puppet _hands = null!;
    private List<Figure> _foes = [];
    private Hazard[] _latestHazards = [];
    private Hazard[] _noticedHazards = [];
    private float _jumpTime;

    public Unit Boss { get; set; } = null!;
    public bool KnowsTells { get; set; }

    protected override void OnCreate()
    {
        _hero = RequireComponent<CharacterMovement>();
        _hands = GameObject.Lead();
    }

    protected override void OnFrame()
    {
        var wasAttacking = _hands.Attack;
        (_hands.Way, _hands.Jump, _hands.Attack) = (0, false, false);
        if (Boss == null) return;
        if (KnowsTells && Watch() is { } evasion)
        {
            _hands.Way = evasion.Way;
            if (evasion.Jumps && Evasion.CanJump(_hero) && Time.Now - _jumpTime > 2 * PressSeconds) _jumpTime = Time.Now;
            _hands.Jump = Time.Now - _jumpTime < PressSeconds;
            return;
        }
        var way = Boss.X - _hero.Position.X;
        if (MathF.Abs(way) > 1.3f || Mathf.SideOf(way) != _hero.FacingDirection) _hands.Way = Mathf.SideOf(way);

        // Pressing the button during an attack would start the next one, and leave no time to react.
        var holdsBack = KnowsTells && _hero.CurrentMovementState is { takeFullControl: true };
        _hands.Attack = MathF.Abs(way) < 1.7f && !wasAttacking && !holdsBack;
    }

    private Evasion? Watch()
    {
        _latestHazards = Hazard.Look(_latestHazards);
        _unnoticed.Enqueue((Time.Now, Figure.Of(Boss), _latestHazards));
        while (Time.Now - _unnoticed.Peek().time >= Figure.ReactionSeconds)
        {
            var (_, boss, hazards) = _unnoticed.Dequeue();
            _foes = [boss];
            _noticedHazards = hazards;
        }
        return Evasion.Choose(_hero, _foes, _noticedHazards, hasPractised: true);
    }
}
