namespace CornerOffice.States;

public enum MoveType
{
    Normal,
    Gun,
    Ability,
    Launcher,
    Closer,
    Finisher,
}

/// <summary>
/// A posture, reaction or move of a character. It defines how the body is held and what it does. The asset itself never runs. Each time
/// that it is played, an instance is created for one character, and its <see cref="prefab"/> is the asset.
/// </summary>
public class CharacterMovementState : DataAsset
{
    private const float WoundedFloppiness = 0.5f;

    public Sprite? icon;
    [TextKey] public string nameKey = "";
    [TextKey] public string descriptionKey = "";
    public string moveName = "";

    /// <summary>Has no effect: players see the text of <see cref="descriptionKey"/>.</summary>
    public string moveDescription = "";

    public string fullBodyAnimationState = "Idle";

    /// <summary>
    /// Seconds for blending from the last pose into the clip. At 0, the clip begins at once, and bent legs can straighten so fast that they
    /// throw the body up.
    /// </summary>
    public float blendTime;

    // How strongly the joints follow the animation.
    public float fullBodyJointFollowForceM = 1;
    public float legJointFollowForceM = 1;
    public float armsJointFollowForceM = 1;
    public float spineJointFollowForceM = 1;
    public float headJointFollowForceM = 1;

    /// <summary>How strongly the torso is turned to where the character faces.</summary>
    public float facingDirectionM = 1;

    /// <summary>
    /// Whether the torso stays turned to the viewer when the character turns around, in levels that are seen from the side. Otherwise,
    /// turning around also turns the torso away from the viewer.
    /// </summary>
    public bool facingDirectionSimpleFlip = true;

    /// <summary>
    /// How far the torso is turned to the viewer in levels that are seen from the side: 0 for not at all, 1 for 45 degrees.
    /// </summary>
    public float adjustFacingAngleTowardsCamera;

    /// <summary>The forward push on the torso while the character runs, in levels that are seen from above.</summary>
    public float movementForwardForce;
    public float holdUprightForceM = 1;
    public float spineDrag;
    public bool maintainHeights = true;
    public float maintainHeightOffset;

    /// <summary>Whether a <see cref="LegCorrection"/> keeps the feet under the body.</summary>
    public bool legCorrection;

    /// <summary>How much further out than usual each foot stands.</summary>
    public float legCorrectionShift;

    /// <summary>Whether the <see cref="LegCorrection"/> also keeps the lower legs upright.</summary>
    public bool legCorrectionUpward = true;

    public EffectSoundBank? startSound;
    public EffectSoundBank? vocalSound;

    /// <summary>Whether another state may replace this one without being forced.</summary>
    public bool canInterrupt = true;

    /// <summary>Whether the same asset may be played again over this instance. The instance can change this while it runs.</summary>
    [NotAuthored] public bool canInterruptWithSameState;

    /// <summary>Whether the character chooses no other state by itself while this one runs.</summary>
    public bool takeFullControl;

    public bool cannotEverBeInterruptedWhileAlive;
    public bool canThinkDuring = true;

    /// <summary>Whether the character sleeps, with closed eyes.</summary>
    public bool isSleeping;
    public WeaponType? showWeaponType;

    /// <summary>
    /// Whether it matters if the move hits nobody: a hero's combo can then end, and an enemy can stumble if a player has the passive for
    /// that.
    /// </summary>
    public bool canEndCombo;
    public DamageData? damageData;

    /// <summary>
    /// The longest pause in seconds between two hits of this attack. After a longer one, the next hit counts as a new attack.
    /// </summary>
    public float longestPauseBetweenBlows = Health.LongestPause;

    /// <summary>The mutation of this move.</summary>
    public CharacterMovementState? combinedMove;

    /// <summary>The kind of move. Only playtests read it, to recognise ranged moves.</summary>
    public MoveType moveType;
    public bool isGun;
    public int maxAmmo;

    /// <summary>Whether the move plays by itself after the previous move of its list.</summary>
    public bool autoPlayInCombo;

    /// <summary>
    /// Whether a promotion card with this asset gives no move. Such cards fill the places on the promotion screen for which no moves are
    /// left.
    /// </summary>
    public bool isDummyUpgrade;
    public float coolDownTime;

    /// <summary>Whether head, spine and arms hang more loosely at half health or less.</summary>
    public bool allowWoundedFloppiness;

    /// <summary>Has no effect: it would move an <see cref="AttackIndicator"/>, and nothing in the game creates one.</summary>
    public Vector3 attackIndicatorOffset;

    /// <summary>The asset from which this instance was created.</summary>
    [NotAuthored] public CharacterMovementState? prefab;

    [Authored] private MovementStateCondition[] _conditions = [];

    protected MoveObject? _moveObject;

    private bool _hasExited;
    private bool _isAsleep;

    /// <summary>The slot of a move list that played this instance.</summary>
    public MoveObject? MoveObject => _moveObject;

    public IReadOnlyList<MovementStateCondition> Conditions => _conditions;

    /// <summary>The mutation that promotions can offer. It is null if there is none, or if a custom game bans it.</summary>
    public CharacterMovementState? OfferedMutation =>
        combinedMove is { } mutation && !CustomGameManager.HasBanned(mutation.Name) ? mutation : null;

    public string LocalisedName => new LocalisedString { key = nameKey }.Localise(backupString: moveName);
    public string LocalisedDescription => new LocalisedString { key = descriptionKey }.Localise(allowEmptyString: true);

    /// <summary>The first sentence of the description, which says what the move does. The rest is a number or a joke.</summary>
    public string Summary => LocalisedDescription.Split([". ", "。"], StringSplitOptions.None)[0].TrimEnd('.');

    /// <summary>
    /// Creates an instance for a character. If a condition is false, returns an instance of the condition's alternate state instead, or
    /// null if there is none.
    /// </summary>
    public CharacterMovementState? CreateInstanceFromPrefab(CharacterMovement character)
    {
        if (FindFailingCondition(character) is not { } failing) return CreateInstance();
        return failing.alternateState == null ? null : failing.alternateState.CreateInstance();
    }

    /// <summary>Returns the first condition that is false, or null. Later conditions are not checked.</summary>
    public MovementStateCondition? FindFailingCondition(CharacterMovement character)
    {
        foreach (var condition in _conditions)
            if (!condition.Evaluate(character)) return condition;
        return null;
    }

    public virtual void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        PlayAnimation(character, physics);
        SetStrength(character, physics);
        SetBalance(character, physics);
        if (showWeaponType != null && showWeaponType != WeaponType.None) ShowWeapon(character);
        physics.SetMaintainHeightComponents(maintainHeights);
        startSound.Play(character.Torso.WorldCenterOfMass);
        vocalSound.Play(character.Torso.WorldCenterOfMass);
        if (isSleeping) FallAsleep(character);
    }

    public virtual void ShowWeapon(CharacterMovement character) => character.WeaponVisibility.ShowWeapon(showWeaponType);

    public virtual void PlayAnimation(CharacterMovement character, CharacterPhysics physics)
    {
        if (blendTime > 0) physics.animator.CrossFadeInSeconds(fullBodyAnimationState, blendTime);
        else physics.animator.Play(fullBodyAnimationState, layer: 0, normalizedTime: 0);
    }

    /// <summary>Called in every physics step, with the seconds since the state was entered.</summary>
    public virtual void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time) { }

    /// <summary>
    /// Called when the state ends, unless the character is destroyed. A state that is over, but stays until the character does something
    /// else, may call this itself. Further calls have no effect.
    /// </summary>
    public virtual void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_hasExited) return;
        _hasExited = true;
        WakeUp(character);
        ConsiderHidingWeapon(character);
        if (canEndCombo) character.ConsiderEndingCombo(time);
    }

    /// <summary>
    /// Called instead of <see cref="ExitState"/> if the character is destroyed. Ends what would go on without the character, such as a
    /// sound or slow motion.
    /// </summary>
    public virtual void Abandon(CharacterMovement character) { }

    /// <summary>Opens the eyes of a character who sleeps, and ends its snoring. A state that goes on after that can call this itself.</summary>
    public void WakeUp(CharacterMovement character)
    {
        if (!_isAsleep) return;
        _isAsleep = false;
        if (character.GetComponentInChildren<GooglyEyeResizer>() is { } eyes) eyes.Open();
        if (character.TalkingHead is { } head) head.StopTalking();
    }

    public virtual void ConsiderHidingWeapon(CharacterMovement character)
    {
        if (showWeaponType != null && showWeaponType != WeaponType.None) character.WeaponVisibility.HideWeapon(showWeaponType);
    }

    /// <summary>Called on a new instance, which already has the authored values of the asset. Copies the rest.</summary>
    public virtual void CopyValues(CharacterMovementState asset)
    {
        prefab = asset;
        Name = asset.Name + " Instance";
    }

    /// <summary>Called in every frame, before the character chooses a state.</summary>
    public virtual void PreUpdate(CharacterMovement character, CharacterInput input, CharacterPhysics physics) { }

    public virtual void SetLadder(CharacterMovement character, Ladder ladder) => Log.Error("No ladder logic", this);
    public virtual void SetChair(CharacterMovement character, OfficeChair chair) => Log.Error("No chair logic", this);

    /// <summary>
    /// Called when the clip sends the message <c>PerformAction</c>, which says that the state must act now. A clip can send it several
    /// times.
    /// </summary>
    public virtual void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data) { }

    /// <summary>Has no effect, because nothing reads it.</summary>
    public virtual bool ShouldDamageOnCollision() => false;

    /// <summary>
    /// Returns whether the move list goes on to the next move as soon as this one has begun. If so, this move also spends ammunition or, if
    /// it has none, starts its cooldown. A gun spends its ammunition only when it fires.
    /// </summary>
    public virtual bool ShouldAutomaticallyIncreaseMoveIndexAndTriggerCooldown() => true;

    public virtual void SetMoveObject(MoveObject? moveObject) => _moveObject = moveObject;
    public virtual bool IsWorking() => false;
    public virtual bool IsDodging() => false;
    public virtual bool CannotBeInterruptedByDamage() => false;
    public virtual bool CanBeInterruptedByJump() => true;
    public virtual void ExitChair(CharacterMovement character, CharacterPhysics physics, float time) { }
    public virtual DamageData? GetDamageData() => damageData;

    /// <summary>The names of the clips that the state can play.</summary>
    protected virtual IEnumerable<string> ClipNames => [fullBodyAnimationState];

    /// <summary>Allows all other movement states to interrupt this state from now on.</summary>
    protected void ReleaseControl()
    {
        takeFullControl = false;
        canInterrupt = true;
    }

    protected override void OnLoad() => icon ??= CardIcons.Find(this);

    protected override IEnumerable<string> FindFaults()
    {
        foreach (var name in ClipNames)
            if (name.Length > 0 && Assets.Find<AnimationClip>(name) == null) yield return $"{Name} plays {name}, and no clip is called so";
    }

    private void FallAsleep(CharacterMovement character)
    {
        _isAsleep = true;
        if (character.GetComponentInChildren<GooglyEyeResizer>() is { } eyes) eyes.Close();
    }

    private CharacterMovementState CreateInstance()
    {
        var instance = Instantiate(this);
        instance.CopyValues(this);
        return instance;
    }

    private void SetStrength(CharacterMovement character, CharacterPhysics physics)
    {
        var isWounded = allowWoundedFloppiness && character.Health.NormalizedHealth <= 0.5f;
        var wounded = isWounded ? WoundedFloppiness : 1;
        physics.SetLegJointForces(fullBodyJointFollowForceM * legJointFollowForceM);
        physics.SetSpineJointForces(wounded * fullBodyJointFollowForceM * spineJointFollowForceM);
        physics.SetHeadJointForces(wounded * wounded * fullBodyJointFollowForceM * headJointFollowForceM);
        physics.SetArmsJointForces((wounded + 1) / 2 * fullBodyJointFollowForceM * armsJointFollowForceM);
    }

    private void SetBalance(CharacterMovement character, CharacterPhysics physics)
    {
        physics.SetHoldUprightForce(holdUprightForceM);
        physics.SetMaintainHeightOffset(maintainHeightOffset);
        physics.SetFacingForceM(facingDirectionM);
        physics.SetFacingSimpleFlip(facingDirectionSimpleFlip);
        // A character that was thrown stands where it lands. Switching this off and on makes the feet forget their old place.
        physics.SetLegCorrection(false);
        physics.SetLegCorrection(legCorrection);
        physics.SetLegCorrectionUpward(legCorrectionUpward);
        physics.SetLegCorrectionShift(legCorrectionShift);
        physics.SetSpineDrag(spineDrag);
        if (!character.IsWalkingOnXZPlane) physics.SetAdjustFacingAngleTowardsCamera(adjustFacingAngleTowardsCamera);
        character.ReleaseTorsoHeightLock();
    }
}
