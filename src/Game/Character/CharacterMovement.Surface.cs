namespace CornerOffice.Character;

/// <content>What others call, until it is written.</content>
public sealed partial class CharacterMovement
{
    /// <summary>A hero has come to another storey.</summary>
    public static event Action<int>? OnHeroFloorChanged { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }

    // Who and where.
    public Vector3 Position => throw new NotImplementedException();
    public Vector3 GetFollowPosition => throw new NotImplementedException();
    public Vector3 BetweenHandsPosition => throw new NotImplementedException();
    public Vector3 BetweenLegsPosition => throw new NotImplementedException();
    public int Floor => throw new NotImplementedException();
    public int MaxFloor => throw new NotImplementedException();
    public FloorHolder? CurrentFloorHolder => throw new NotImplementedException();
    public int CurrentFloorHolderIndex => throw new NotImplementedException();
    public FloorHolder? HighestReachedFloor => throw new NotImplementedException();
    public bool IsHero => throw new NotImplementedException();
    /// <summary>Where the figure faces on the floor.</summary>
    public Quaternion XZFacingRotation => Quaternion.Identity;

    public Vector3 XZFacingDirection => throw new NotImplementedException();
    
    /// <summary>Whether play goes on the whole floor, seen from above, and not in a plane seen from the side.</summary>
    public bool IsWalkingOnXZPlane => false;


    // Its parts.
    public Health Health => throw new NotImplementedException();
    public Unit Unit => throw new NotImplementedException();
    public CharacterPhysics CharacterPhysics => throw new NotImplementedException();
    public CharacterInput Input => throw new NotImplementedException();
    public EnemyAI? AI => throw new NotImplementedException();
    public FallingDamageCalculator FallingDamageCalculator => throw new NotImplementedException();
    public CharacterElectrocution Electrocution => throw new NotImplementedException();
    public List<MoveListObject> MoveLists => throw new NotImplementedException();
    public CharacterWeaponVisibility WeaponVisibility => throw new NotImplementedException();
    public LockTorsoHeight LockTorsoHeight => throw new NotImplementedException();
    public CloserForce? CloserForce => throw new NotImplementedException();
    public CharacterColors CharacterColors => throw new NotImplementedException();
    public TalkingHead? TalkingHead => throw new NotImplementedException();
    public SkippedEnemy? SkippedEnemy => throw new NotImplementedException();
    public Rigidbody Torso => throw new NotImplementedException();
    public Rigidbody Head => throw new NotImplementedException();
    public Rigidbody Spine1 => throw new NotImplementedException();
    public Rigidbody Spine2 => throw new NotImplementedException();
    public Rigidbody LeftShoulder => throw new NotImplementedException();
    public Rigidbody RightShoulder => throw new NotImplementedException();
    public Rigidbody LeftHand => throw new NotImplementedException();
    public Rigidbody RightHand => throw new NotImplementedException();
    public Rigidbody LeftThigh => throw new NotImplementedException();
    public Rigidbody RightThigh => throw new NotImplementedException();
    public Rigidbody LeftLeg => throw new NotImplementedException();
    public Rigidbody RightLeg => throw new NotImplementedException();
    public Rigidbody? ExtraAttachedBody => throw new NotImplementedException();
    public Transform LeftHandEnd => throw new NotImplementedException();
    public Transform RightHandEnd => throw new NotImplementedException();
    public Transform LeftHandTip => throw new NotImplementedException();
    public Transform RightHandTip => throw new NotImplementedException();
    public CollisionDamager LeftFistDamager => throw new NotImplementedException();
    public CollisionDamager RightFistDamager => throw new NotImplementedException();

    // What it is doing.
    public CharacterMovementState? CurrentMovementState => throw new NotImplementedException();
    public AdditiveMovementState? CurrentAdditiveMovementState => throw new NotImplementedException();
    public float CurrentMovementStateTimer => throw new NotImplementedException();
    public int CurrentMovementStateComboIndex => throw new NotImplementedException();
    public int PrimaryMoveIndex => throw new NotImplementedException();
    public int CurrentlyPerformingPrimaryMoveOrMoveIndex => throw new NotImplementedException();
    public int CurrentlyPerformingSecondaryMoveOrMoveIndex => throw new NotImplementedException();
    /// <summary>How far away it picks things up.</summary>
    public float CollectRange => throw new NotImplementedException();
    public float RunSpeed => throw new NotImplementedException();
    public bool IsStunned => throw new NotImplementedException();
    public bool IsPlayingLastAttackState => throw new NotImplementedException();
    public bool LeftHandIsGrabbing => throw new NotImplementedException();
    public bool RightHandIsGrabbing => throw new NotImplementedException();
    public CharacterMovement? GrabbedUnit => throw new NotImplementedException();
    public int StickingBodyPartCount => throw new NotImplementedException();
    public bool IsGuaranteeingLadderClimb => throw new NotImplementedException();
    public float DeathTime => throw new NotImplementedException();
    public float ExtraHeight => throw new NotImplementedException();
    public Vector3 LastDamageDealtVelocity => throw new NotImplementedException();
    public Unit? LastDamagingUnit => throw new NotImplementedException();
    public float LastAirJumpTime => throw new NotImplementedException();
    public float LastJumpFromGroundTime => throw new NotImplementedException();
    public bool ResistStunnings => throw new NotImplementedException();
    public List<CharacterMovement> CurrentEnemiesgrabbing => throw new NotImplementedException();
    public bool IsInAnElevator { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    // Movement states.
    public bool PlayMovementState(CharacterMovementState? asset, bool forceInterrupt, MoveObject? moveObject = null) => throw new NotImplementedException();
    public void QueueMovementState(CharacterMovementState? asset) => throw new NotImplementedException();
    public bool TryImposeMovementState(CharacterMovementState? asset, bool forceInterrupt) => throw new NotImplementedException();
    public void ExitState() => throw new NotImplementedException();
    public void ExitStateClumsy() => throw new NotImplementedException();
    public void TryExitState(CharacterMovementState state) => throw new NotImplementedException();
    public void ReleaseControlOnMovementState() => throw new NotImplementedException();
    public bool PlayAdditiveMovementState(AdditiveMovementState asset, bool forceInterrupt) => throw new NotImplementedException();
    public void ClearAdditiveState() => throw new NotImplementedException();
    public void SetAdditiveState(AdditiveMovementState state) => throw new NotImplementedException();
    public void PerformAction(AnimationMessageData? data) => throw new NotImplementedException();
    public void PerformActionAdditive(AnimationMessageData? data) => throw new NotImplementedException();
    public bool IsCurrentlyPlaying(CharacterMovementState? asset) => throw new NotImplementedException();
    public DamageData? GetDamageData() => throw new NotImplementedException();
    public bool IsDodging() => throw new NotImplementedException();
    public bool CannotBeInterruptedByDamage() => throw new NotImplementedException();
    public bool CanBeInterruptedByDamage() => throw new NotImplementedException();
    public bool CanBeInterruptedWithMove() => throw new NotImplementedException();
    public bool IsBusyWorking() => throw new NotImplementedException();
    public void ChangeExitStunMoves(CharacterMovementState[] states) => throw new NotImplementedException();
    public void ChangeIgnoreDistractionMoves(CharacterMovementState? idle, CharacterMovementState? run) => throw new NotImplementedException();
    public void ChangeRunMoves(CharacterMovementState run) => throw new NotImplementedException();
    public void ReplaceRunXYMovementState(CharacterMovementState asset) => throw new NotImplementedException();
    public void ReplaceRunXZMovementState(CharacterMovementState asset) => throw new NotImplementedException();
    public void AssignMoveList(MoveListObject list) => throw new NotImplementedException();

    // Set-up and facing.
    public void InitialiseWithInput(CharacterInput input) => throw new NotImplementedException();
    public void SetMovingOnXZPlane(bool onXZ, Vector3 facing) => throw new NotImplementedException();
    public void SetXYWalking() => throw new NotImplementedException();
    public void ForceFacingDirection(int facing) => throw new NotImplementedException();
    public void ForceFacingDirection(Vector3 facing) => throw new NotImplementedException();
    public void CalculateFacingDirection() => throw new NotImplementedException();
    public void SetXZRotationSpeed(float speed) => throw new NotImplementedException();
    public void ResetXZRotationSpeed() => throw new NotImplementedException();
    public void MultiplyXZRotationSpeed(float m) => throw new NotImplementedException();
    public void SetAimingState(bool isAiming) => throw new NotImplementedException();
    public void ResetCorpseFearTime() => throw new NotImplementedException();

    // Standing, running, falling.
    public void CalculateState() => throw new NotImplementedException();
    public void PlayIdleState(bool forced) => throw new NotImplementedException();
    public void TryGetUp() => throw new NotImplementedException();
    public void PlayJumpDownState(bool forced) => throw new NotImplementedException();
    public bool IsIdle() => throw new NotImplementedException();
    public bool IsRunning() => throw new NotImplementedException();
    public bool IsJumping() => throw new NotImplementedException();
    public bool IsJumpingUp() => throw new NotImplementedException();
    public bool IsPlayingJumpDownState() => throw new NotImplementedException();
    public bool IsFalling() => throw new NotImplementedException();
    public bool IsAirSwimming() => throw new NotImplementedException();
    public bool IsClimbingLadder() => throw new NotImplementedException();
    public bool IsElectrocuted() => throw new NotImplementedException();
    public void BecomeDistracted(float time) => throw new NotImplementedException();
    public bool CanIgnoreDistractions() => throw new NotImplementedException();
    public bool CanBeDistracted() => throw new NotImplementedException();

    // Jumps.
    public void TryJump() => throw new NotImplementedException();
    public void ForceJump(Vector3 direction) => throw new NotImplementedException();
    public void SetIsClingingToWall(bool clinging) => throw new NotImplementedException();
    public bool TryJumpOffWall() => throw new NotImplementedException();
    public bool TryJumpOffEnemies(bool isTouchingGround, out bool grappleOverEnemy) => throw new NotImplementedException();
    public bool TryJumpOffOtherPlayer(bool isTouchingGround, out bool grappleOverHero) => throw new NotImplementedException();
    public bool TryJumpOverObject(out bool grappleOverObject) => throw new NotImplementedException();
    public void DestroyTemporaryLegForces() => throw new NotImplementedException();

    // Attacks and combos.
    public void TryAttack(int moveListIndex, bool forcedInterrupt) => throw new NotImplementedException();
    public bool TryAutoAttack(int moveListIndex) => throw new NotImplementedException();
    public void TryUseAmmoOrTriggerCooldown() => throw new NotImplementedException();
    public void TryUseAmmo() => throw new NotImplementedException();
    public void HasDealtDamageTo(Health health) => throw new NotImplementedException();
    public void CameCloseToDealingDamageTo(Health health) => throw new NotImplementedException();
    public void ProtectCombo() => throw new NotImplementedException();
    public bool HasDealtDamageSince(float time) => throw new NotImplementedException();
    public void ConsiderEndingCombo(float moveDuration) => throw new NotImplementedException();
    public void ClumsyMissedEnemyAttack(bool forcePlayNow) => throw new NotImplementedException();
    public void EnableLeftFist() => throw new NotImplementedException();
    public void EnableRightFist() => throw new NotImplementedException();
    public void EnableLeftFoot() => throw new NotImplementedException();
    public void EnableRightFoot() => throw new NotImplementedException();
    public void EnableHeadDamager() => throw new NotImplementedException();
    public void EnableTorsoDamager() => throw new NotImplementedException();
    public void DisableDamagers() => throw new NotImplementedException();
    public bool IsAnyDamagerActive() => throw new NotImplementedException();
    public List<DamageData>? GetCollisionDamagersExtraDamageDatas() => throw new NotImplementedException();
    public void PlaySwishSound() => throw new NotImplementedException();
    public void TryDislodgeClimbingEnemies(Vector3 position, bool canKnockStandingEnemies) => throw new NotImplementedException();

    // Senses.
    public bool IsInAir(float torsoHeightFromGround, float xOffset) => throw new NotImplementedException();
    public float GetHeightOffGround(float xOffset, bool excludeEnemies) => throw new NotImplementedException();
    public bool IsNearGround() => throw new NotImplementedException();
    public bool IsNearGround(float distance) => throw new NotImplementedException();
    public bool IsNearGroundStrict(float xOffset) => throw new NotImplementedException();
    public bool IsAnyFootTouchingGround() => throw new NotImplementedException();
    public bool HasUpwardVelocity(float amount) => throw new NotImplementedException();
    public bool HaveFeetTouchedHorizontalSurfaceSinceLastJump() => throw new NotImplementedException();
    public bool HasTouchedVerticalSurfaceSinceLastJump() => throw new NotImplementedException();
    public bool HasTouchedGroundSinceLastJump() => throw new NotImplementedException();
    public bool HasTouchedWallSinceLastJump() => throw new NotImplementedException();
    public GroundTouchTracker GetLeftLegGroundTracker() => throw new NotImplementedException();
    public GroundTouchTracker GetRightLegGroundTracker() => throw new NotImplementedException();
    public void SetExtraHeight(float extraHeight) => throw new NotImplementedException();
    public bool IsNearWall(Vector3 direction, float verticalOffset, float distance, float sphereRadius) => throw new NotImplementedException();
    public bool IsNearWallRayCast(Vector3 direction, float verticalOffset, float distance) => throw new NotImplementedException();
    public bool IsNearMovableGround(Vector3 direction, float verticalOffset, float distance, float sphereRadius) => throw new NotImplementedException();
    public bool IsTouchingBackWall(float distance) => throw new NotImplementedException();
    public bool IsTouchingAnyWall(float distance, out bool frontWall, out bool backWall) => throw new NotImplementedException();
    public bool IsNearLedge(Vector3 direction, float verticalOffset, float distanceInFront) => throw new NotImplementedException();
    public Collider? GetLastCalculatedLedgeCollider() => throw new NotImplementedException();
    public bool IsNearHangingObject(Vector3 point) => throw new NotImplementedException();
    public HangableObject? GetLastCalculatedHangableObject() => throw new NotImplementedException();
    public bool IsOverLadder(float yOffset) => throw new NotImplementedException();
    public bool NoLadderBelow() => throw new NotImplementedException();
    public bool NoLadderAbove() => throw new NotImplementedException();
    public void GuanteeClimbingLadder() => throw new NotImplementedException();
    public bool HasHandNearGround() => throw new NotImplementedException();
    public bool AreHandsTouchingGround() => throw new NotImplementedException();
    public bool AreHandsTouchingCharacter(out CharacterMovement? other) => throw new NotImplementedException();
    public void MakeHandsSticky(bool isSticky) => throw new NotImplementedException();
    public void MakeHandsSticky(bool isSticky, Collider ledgeCollider) => throw new NotImplementedException();
    public bool IsBodyAboveHands(float amount) => throw new NotImplementedException();
    public bool IsHandsAreAboveBody(float amount) => throw new NotImplementedException();
    public bool HandsAreSticking() => throw new NotImplementedException();
    public bool RightHandIsSticking() => throw new NotImplementedException();
    public bool LeftHandIsSticking() => throw new NotImplementedException();
    public float HandsStickingToX() => throw new NotImplementedException();
    public bool HandsAreStickingToARigidbody() => throw new NotImplementedException();
    public void AddStickyBodyPart(StickBodyPartToWall part) => throw new NotImplementedException();
    public void RemoveStickyBodyPart(StickBodyPartToWall part) => throw new NotImplementedException();

    // Floors.
    public void CalculateFloorBasedOnHeight(float height) => throw new NotImplementedException();
    public void CalculateFloorUsingCenterOfMass() => throw new NotImplementedException();
    public void CalculateFloorUsingTransform() => throw new NotImplementedException();
    public void CalculateHighestReachedFloor() => throw new NotImplementedException();
    public bool SomeBodyPartsAreOnDifferentFloors() => throw new NotImplementedException();
    public bool SomeBodyPartsAreInsideFloor() => throw new NotImplementedException();
    public void FindBodyPartsInsideGroundOrOnOtherFloor(List<Collider> colliders) => throw new NotImplementedException();
    public void TriggerBeenSkipped(float healthGained, int xpPoints) => throw new NotImplementedException();
    public void UndoSkippedEnemy() => throw new NotImplementedException();

    // Being hurt.
    public void Hurt(Damage damage, bool mustStun) => throw new NotImplementedException();
    public void Die(Damage damage) => throw new NotImplementedException();
    public void Knock(Vector3 force, Vector3 fromPosition, float explosionForce, float spinForce, float spinZForce) => throw new NotImplementedException();
    public bool IsGroinHit(Damage damage, Vector3 groinDiff, float groinDistance) => throw new NotImplementedException();
    public Rigidbody DismemberLimb(float force, Transform newJointTransform, Rigidbody bodyChild, Rigidbody bodyParent, bool reSizeParentCapsuleCollider) => throw new NotImplementedException();
    public void TumbleOutOfAir() => throw new NotImplementedException();
    public void SlipBackwards() => throw new NotImplementedException();
    public void StartPanicking(bool forced, float time) => throw new NotImplementedException();
    public void CauseHeadache() => throw new NotImplementedException();
    public void CausePainfulHeadache(Unit sourceUnit) => throw new NotImplementedException();
    public void CauseElectrocution() => throw new NotImplementedException();
    public void BecomeConfused() => throw new NotImplementedException();
    public void BecomeConfusedUpward() => throw new NotImplementedException();
    public void ReactToSmell(CharacterMovement otherCharacter) => throw new NotImplementedException();
    public void SwitchSideAndTryMove(Damage damage, CharacterMovementState forceMovementState, float time) => throw new NotImplementedException();
    public void PlaySlapParade(Damage damage) => throw new NotImplementedException();
    public void ReceiveElectrocutionEffect(Damage damage) => throw new NotImplementedException();
    public void ReleaseElectricity() => throw new NotImplementedException();
    public void SetStunTime(float time) => throw new NotImplementedException();
    public void CancelStun() => throw new NotImplementedException();
    public void SetStunInvulnerabilityTime(float time) => throw new NotImplementedException();
    public void ReleaseGrab(bool forced) => throw new NotImplementedException();
    public void GrabWithBothHands(float time) => throw new NotImplementedException();
    public void AddAttachedEnemy(CharacterMovement enemy) => throw new NotImplementedException();
    public void RemoveAttachedEnemy(CharacterMovement enemy) => throw new NotImplementedException();
    public void ReleaseTorsoHeightLock() => throw new NotImplementedException();
    public void HeadBecomeFragile(bool isFragile) => throw new NotImplementedException();
    public void AddVelocityToAllBodies(Vector3 velocity) => throw new NotImplementedException();
    public void AddVelocityToAllBodiesAtPosition(Vector3 velocity, Vector3 point) => throw new NotImplementedException();
    public void MultiplyVelocities(float m) => throw new NotImplementedException();
    public void StopMovement() => throw new NotImplementedException();
    public void StopHorizontalMovement() => throw new NotImplementedException();
    public void SlowMovement(float deltaTime) => throw new NotImplementedException();
    public void SlowVerticalMovement(float deltaTime) => throw new NotImplementedException();
    public void SlowHorizontalMovement(float deltaTime) => throw new NotImplementedException();
    public void ApplyGravityToAllBodies(bool gravityOn) => throw new NotImplementedException();
    public void AddTorque(float torque, Axis axis, float duration) => throw new NotImplementedException();
}
