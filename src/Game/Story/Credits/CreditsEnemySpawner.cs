namespace CornerOffice.Story;

/// <summary>Sends in the characters of a room of the credits, one after the other, and lists their names.</summary>
public sealed class CreditsEnemySpawner : Behaviour
{
    public sealed class CreditsEnemySpawnInfo
    {
        /// <summary>The name above the character, or an empty text for none.</summary>
        [TextKey] public string name = "Nobody";

        /// <summary>The name in the listing, or an empty text for none.</summary>
        [TextKey] public string addNameToCredits = "NOBODY NOBODY";

        [Template] public CharacterMovement prefab = null!;

        /// <summary>Seconds between the previous character and this one.</summary>
        public float delay = 0.5f;

        public Transform spawnDummy = null!;
        public Vector3 startingVelocity;
        public CharacterMovementState? startingState;
        public EffectSoundBank? playSoundOnSpawn;
    }

    private const float SlowestThrow = 0.1f;

    public CreditsEnemySpawnInfo[] spawnInfo = [];

    [Authored] private CreditsListing _creditListing = null!;

    private float _counter;
    private int _spawnIndex;

    public bool IsFinished { get; private set; }

    protected override void OnBegin() => AwaitNext();

    protected override void OnFrame()
    {
        if (_spawnIndex >= spawnInfo.Length) return;
        _counter -= Time.Delta;
        if (_counter > 0) return;
        SpawnEnemy(spawnInfo[_spawnIndex++]);
        AwaitNext();
    }

    public void Finished() => IsFinished = true;

    public void SpawnEnemy(CreditsEnemySpawnInfo info)
    {
        var place = info.spawnDummy.Position;
        var character = Instantiate(info.prefab, place, Quaternion.Identity, Transform.Parent);
        if (info.startingState != null) character.PlayMovementState(info.startingState, forceInterrupt: false);
        if (info.addNameToCredits.Length > 0) _creditListing.AddName(info.addNameToCredits);
        if (info.startingVelocity.Magnitude > SlowestThrow) Throw(character, info.startingVelocity);
        if (character.AI is { } ai)
        {
            ai.LookForEnemy();
            ai.TransitionToAgressiveState(forcedAgressive: false);
        }
        Label(character, Texts.Get(info.name));
        info.playSoundOnSpawn.Play(place);
    }

    private void AwaitNext()
    {
        if (_spawnIndex < spawnInfo.Length) _counter = spawnInfo[_spawnIndex].delay;
        else Finished();
    }

    private static void Throw(CharacterMovement character, Vector3 velocity)
    {
        character.CharacterPhysics.UnfreezeStartingBodies();
        character.AddVelocityToAllBodies(velocity);
        if (LevelManager.MovingOnXZ) character.ForceFacingDirection(velocity.Normalized);
        else character.ForceFacingDirection(velocity.X >= 0 ? 1 : -1);
    }

    private static void Label(CharacterMovement character, string name)
    {
        var label = character.GetComponentInChildren<FriendsNameText>(includeInactive: true);
        if (name.Length == 0) label?.Hide();
        else if (label != null) label.SetName(name);
        else EffectsController.AssignNameToCharacter(character, name);
    }
}
