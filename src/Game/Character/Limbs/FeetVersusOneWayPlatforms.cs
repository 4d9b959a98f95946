namespace CornerOffice.Character;

/// <summary>
/// Lets a character jump up through one-way platforms and drop down through them. A platform carries the character again once both legs
/// are above it.
/// </summary>
public sealed class FeetVersusOneWayPlatforms : Behaviour
{
    private const float Reach = 1.75f;

    private const float SettleSeconds = 3;

    /// <summary>
    /// Seconds between two checks for a character that only walks. It reaches platforms slowly, and in a crowd the checks take much time.
    /// </summary>
    private const float WalkingCheckSeconds = 0.5f;

    [Authored] private Collider[] _feetColliders = [];

    private readonly List<Collider> _ignored = [];
    private readonly List<Collider> _near = [];
    private CharacterMovement _character = null!;
    private Collider[] _bodyColliders = [];
    private float _lastPassTime = float.NegativeInfinity;
    private float _lastCheckTime = float.NegativeInfinity;

    protected override void OnCreate()
    {
        _character = RequireComponentInParent<CharacterMovement>();
        _bodyColliders = _character.GetComponentsInChildren<Collider>(includeInactive: true);
    }

    protected override void OnPhysicsStep()
    {
        var (drops, rises) = (DropsThrough, Rises);
        if (drops || rises) _lastPassTime = Time.Now;
        var isSettled = Time.Now - _lastPassTime > SettleSeconds;
        if (isSettled && Time.Now - _lastCheckTime < WalkingCheckSeconds) return;
        _lastCheckTime = Time.Now;

        _near.Clear();
        Physics.OverlapSphere(_character.BetweenLegsPosition.WithZ(0), Reach, _near, LayerMasks.OneWayPlatform);
        for (var i = _near.Count - 1; i >= 0 && !drops; i--)
            if (Carries(_near[i], rises)) _near.RemoveAt(i);
        SetIgnoredColliders(_near);
    }

    /// <summary>Lets the whole body pass through <paramref name="platforms"/>, and makes it land on all others.</summary>
    public void SetIgnoredColliders(List<Collider> platforms)
    {
        for (var i = _ignored.Count - 1; i >= 0; i--)
        {
            if (platforms.Contains(_ignored[i])) continue;
            Ignore(_ignored[i], false);
            _ignored.RemoveAt(i);
        }
        foreach (var platform in platforms)
        {
            if (_ignored.Contains(platform)) continue;
            Ignore(platform, true);
            _ignored.Add(platform);
        }
    }

    private bool DropsThrough => _character.Input.HoldingDown() || _character.IsClimbingLadder() || IsLyingHelpless;

    /// <summary>Returns whether the character has fallen over. A roll or a dive does not count.</summary>
    private bool IsLyingHelpless =>
        _character.Torso.Transform.Up.Y < 0.1f && (_character.IsStunned || !_character.Health.IsAlive);
    private bool Rises => _character.IsJumpingUp() || _character.HasUpwardVelocity(2.4f);

    /// <summary>
    /// Returns whether a platform carries the character. A platform goes on carrying a character whose knee dips into it, or whose legs
    /// stretch after a hard landing, but not a character whose torso is below its top.
    /// </summary>
    private bool Carries(Collider platform, bool rises)
    {
        var top = platform.Bounds.Max.Y;
        var carried = !_ignored.Contains(platform);
        if (rises) return carried && AreFeetAbove(platform.Bounds.Center.Y);
        if (top >= _character.Torso.WorldCenterOfMass.Y) return false;
        return carried || (top < _character.LeftLeg.WorldCenterOfMass.Y && top < _character.RightLeg.WorldCenterOfMass.Y);
    }

    private bool AreFeetAbove(float height)
    {
        foreach (var foot in _feetColliders)
            if (foot != null && foot.Bounds.Center.Y <= height) return false;
        return true;
    }

    private void Ignore(Collider platform, bool ignore)
    {
        if (platform == null) return;
        foreach (var part in _bodyColliders)
            if (part != null) Physics.IgnoreCollision(part, platform, ignore);
    }
}
