namespace CornerOffice.Units;

/// <summary>A place at which heroes come into a scene, and how they start there.</summary>
public sealed class PlayerVontelSpawner : Behaviour
{
    /// <summary>Shows the place to the developer who builds the scene.</summary>
    [Authored] private GameObject? _locationVisualsObject;

    [Authored] private VontelColorConfig? _overrideColorConfig;

    /// <summary>The hero for this place in place of the mode's own.</summary>
    [Authored, Template] private GameObject? _vontelPrefabOverride;

    [Authored] private CharacterMovementState? _customStateToStartIn;

    /// <summary>Heroes start on a chair, in the state above.</summary>
    [Authored] private bool _attachToSeat;

    /// <summary>Which one; without it, one close by.</summary>
    [Authored] private OfficeChair? _attachedChair;

    [Authored] private bool _noGravity;

    /// <summary>Whether fallen heroes may come back here.</summary>
    [Authored] private bool _canBeRespawnedAt = true;

    private int _numberOfPlayersSpawned;
    private bool _hasSeated;

    public VontelColorConfig? ColorOverride => _overrideColorConfig;
    public GameObject? PrefabOverride => _vontelPrefabOverride;
    public bool CanBeRespawnedAt => _canBeRespawnedAt;
    public bool HasSpawnedPlayer => _numberOfPlayersSpawned > 0;

    protected override void OnCreate() => HideVisuals();

    public void HideVisuals()
    {
        if (_locationVisualsObject != null) _locationVisualsObject.SetActive(false);
    }

    public void SetPlayerSpawned() => _numberOfPlayersSpawned++;

    public void PlayStartState(CharacterMovement unitMovement, bool firstSpawn)
    {
        if (!firstSpawn) unitMovement.PlayIdleState(false);
        if (_attachToSeat && _attachedChair != null) AttachToSeat(_attachedChair, unitMovement);
        else if (_attachToSeat) StartRoutine(ContinuallyCheckForSeat(unitMovement));
        else if (_customStateToStartIn != null) unitMovement.TryImposeMovementState(_customStateToStartIn, true);
        else unitMovement.PlayIdleState(false);
        if (_noGravity) unitMovement.ApplyGravityToAllBodies(false);
    }

    public void AttachToSeat(OfficeChair chairToAttachTo, CharacterMovement unitMovement)
    {
        unitMovement.SittingOnChair = chairToAttachTo;
        unitMovement.PlayMovementState(_customStateToStartIn, true);
        _hasSeated = true;
    }

    /// <summary>The first spawner that has served nobody, else the last of those that served fewest; null where there is none.</summary>
    public static PlayerVontelSpawner? FindLeastUsed()
    {
        PlayerVontelSpawner? best = null;
        foreach (var spawner in FindAll())
        {
            if (!spawner.HasSpawnedPlayer) return spawner;
            if (best is null || spawner._numberOfPlayersSpawned <= best._numberOfPlayersSpawned) best = spawner;
        }
        return best;
    }

    /// <summary>The chair may come into the scene after the hero.</summary>
    private IEnumerator ContinuallyCheckForSeat(CharacterMovement unitMovement)
    {
        while (!_hasSeated && unitMovement != null)
        {
            if (_attachedChair == null) _attachedChair = OfficeChair.FindBehind(Transform);
            if (_attachedChair != null) AttachToSeat(_attachedChair, unitMovement);
            yield return null;
        }
    }

    internal static List<PlayerVontelSpawner> FindAll()
    {
        var found = new List<PlayerVontelSpawner>();
        foreach (var root in Scenes.Active.RootObjects) root.GetComponentsInChildren(true, found);
        return found;
    }
}
