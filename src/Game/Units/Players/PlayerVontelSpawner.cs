namespace CornerOffice.Units;

/// <summary>A place at which heroes enter a scene, and the state in which they start there.</summary>
public sealed class PlayerVontelSpawner : Behaviour
{
    /// <summary>An object that shows the place to the developer who builds the scene. It is hidden in the game.</summary>
    [Authored] private GameObject? _locationVisualsObject;

    [Authored] private VontelColorConfig? _overrideColorConfig;

    /// <summary>The hero that is created here, in place of the mode's own.</summary>
    [Authored, Template] private GameObject? _vontelPrefabOverride;

    [Authored] private CharacterMovementState? _customStateToStartIn;

    /// <summary>Whether heroes start on a chair, in <see cref="_customStateToStartIn"/>.</summary>
    [Authored] private bool _attachToSeat;

    /// <summary>The chair on which heroes start. If it is null, a free chair right behind the spawner is taken.</summary>
    [Authored] private OfficeChair? _attachedChair;

    [Authored] private bool _noGravity;

    /// <summary>Whether fallen heroes may respawn here. If no spawner allows it, they respawn at a random one.</summary>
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

    /// <summary>
    /// Returns the first spawner that hasn't been used, or else the last of those that were used least. Null if there is none.
    /// </summary>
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

    /// <summary>Seats the hero as soon as a chair is found, since the chair may be created after the hero.</summary>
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
