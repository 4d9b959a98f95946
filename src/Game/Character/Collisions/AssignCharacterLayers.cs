namespace CornerOffice.Character;

/// <summary>Puts a character's colliders on the layer of its faction, or on other layers while it dodges or fades.</summary>
public sealed class AssignCharacterLayers : Behaviour
{
    public float dodgeTime;

    [Authored] private bool _assignToPlayerLayer;

    private readonly List<Collider> _allColliders = [];
    private readonly List<Collider> _footColliders = [];
    private int _unitLayer;

    protected override void OnBegin()
    {
        var isHero = RequireComponent<Unit>().Faction == FactionType.Hero;
        _unitLayer = isHero || _assignToPlayerLayer ? LayerNumbers.Player : LayerNumbers.Enemy;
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
        if (dodgeTime <= 0) return;
        dodgeTime -= Time.Delta;
        if (dodgeTime <= 0) StopDodging();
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
