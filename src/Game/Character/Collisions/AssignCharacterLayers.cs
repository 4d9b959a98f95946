namespace CornerOffice.Character;

/// <summary>Puts a character's colliders on the layer of its faction, or on other layers while it dodges or fades.</summary>
public sealed class AssignCharacterLayers : Behaviour
{
    /// <summary>
    /// Seconds between two checks of whether a player who was away is back. Until then, the player's hero passes through others. The
    /// checks are rare, because a change of layers takes time.
    /// </summary>
    private const float SparedSeconds = 0.5f;

    public float dodgeTime;

    [Authored] private bool _assignToPlayerLayer;

    private readonly List<Collider> _allColliders = [];
    private readonly List<Collider> _footColliders = [];
    private Unit? _hero;
    private int _unitLayer;

    protected override void OnBegin()
    {
        var unit = RequireComponent<Unit>();
        if (unit.Faction == FactionType.Hero) _hero = unit;
        _unitLayer = _hero is not null || _assignToPlayerLayer ? LayerNumbers.Player : LayerNumbers.Enemy;
        foreach (var collider in GetComponentsInChildren<Collider>(true))
        {
            if (collider.Tag == Tags.Ignore) continue;
            _allColliders.Add(collider);
            if (collider.GameObject.Layer == LayerNumbers.CollideWithOneWayPlatform) _footColliders.Add(collider);
        }
        StopDodging();
    }

    protected override void OnFrame()
    {
        if (dodgeTime > 0) dodgeTime -= Time.Delta;
        else if (_hero is not { IsSpared: true }) return;
        if (dodgeTime > 0) return;
        if (_hero is { IsSpared: true }) StartDodging(SparedSeconds);
        else StopDodging();
    }

    /// <summary>Lets the character pass through others for a number of seconds.</summary>
    public void StartDodging(float time)
    {
        dodgeTime = time;
        SetLayer(_allColliders, LayerNumbers.Dodging);
    }

    public void StopDodging()
    {
        dodgeTime = 0;
        SetLayer(_allColliders, _unitLayer);
        SetLayer(_footColliders, LayerNumbers.CollideWithOneWayPlatform);
    }

    /// <summary>
    /// Puts a corpse on the layer of the ground, so that no attack hits it. Does nothing in levels that are seen from above.
    /// </summary>
    public void FadeOutOfExistence()
    {
        if (!RequireComponent<CharacterMovement>().IsWalkingOnXZPlane) SetLayer(_allColliders, LayerNumbers.Ground);
    }

    private static void SetLayer(List<Collider> colliders, int layer)
    {
        foreach (var collider in colliders)
            if (collider != null) collider.GameObject.Layer = layer;
    }
}
