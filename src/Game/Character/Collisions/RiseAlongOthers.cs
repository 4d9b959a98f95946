namespace CornerOffice.Character;

/// <summary>
/// Lets a hero who jumps right beside another character rise past it. Without this, a belly, a chin or an arm above would hold the hero
/// down, and in a corner the hero would be stuck between the character and the wall.
/// </summary>
public sealed class RiseAlongOthers : Behaviour
{
    private const float RiseSeconds = 0.4f;
    private const float Reach = 1;

    /// <summary>The layers of other characters. Their feet are on <c>CollideWithOneWayPlatform</c>.</summary>
    private const int Others = LayerMasks.Characters | 1 << LayerNumbers.CollideWithOneWayPlatform;

    private CharacterMovement _character = null!;
    private Rigidbody[] _bodies = [];
    private float _lastJumpTime = float.NegativeInfinity;
    private bool _isRising;

    protected override void OnCreate()
    {
        _character = RequireComponent<CharacterMovement>();
        _bodies = GetComponentsInChildren<Rigidbody>(true);
        foreach (var body in _bodies) body.RisesThrough = !IsTrunk(body);
    }

    protected override void OnFrame()
    {
        var jumpTime = _character.LastJumpFromGroundTime;
        if (jumpTime > _lastJumpTime)
        {
            _lastJumpTime = jumpTime;
            Rise(IsAnybodyAtHand());
        }
        else if (Time.Now - jumpTime > RiseSeconds || HasStruckSince(jumpTime)) Rise(false);
    }

    /// <summary>
    /// Returns whether the hero has attacked since a time. An attack must hit the other character, so the hero then stops passing through
    /// it.
    /// </summary>
    private bool HasStruckSince(float time) => _character.LastAttackTime > time;

    private bool IsTrunk(Rigidbody body) =>
        body == _character.Torso || body == _character.Spine1 || body == _character.Spine2 || body == _character.Head;

    private bool IsAnybodyAtHand()
    {
        foreach (var collider in Surroundings.InSphere(_character.Position, Reach, LayerMasks.Characters))
            if (collider.GetComponentInParent<CharacterMovement>() is { } other && other != _character) return true;
        return false;
    }

    private void Rise(bool isRising)
    {
        if (isRising == _isRising) return;
        _isRising = isRising;
        foreach (var body in _bodies)
            if (body != null) body.RisesPastLayers = isRising ? Others : 0;
    }
}
