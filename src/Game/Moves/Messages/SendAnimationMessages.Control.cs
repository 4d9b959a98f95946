namespace CornerOffice.Moves;

/// <content>Messages about states, armed fists and feet, weapons, balance, stuns, grabs, sounds and cooldowns.</content>
public sealed partial class SendAnimationMessages
{
    private const float ShakeOffReach = 1.2f;
    private const float BoostedCooldowns = 3;
    private const float BoostTime = 2;

    private Routine? _reduceCooldownsRoutine;

    private Weapon? HeldWeapon => _movement.WeaponVisibility.CurrentWeapon;

    public void PlayMovementState(CharacterMovementState state) => _movement.PlayMovementState(state, true);
    public void QueueMovementState(CharacterMovementState state) => _movement.QueueMovementState(state);
    public void ExitState() => _movement.ExitState();
    public void ExitStateClumsy() => _movement.ExitStateClumsy();

    /// <summary>
    /// Logs an error, because clips can't spend ammunition. A gun spends it with each shot, and any other move when it begins.
    /// </summary>
    public void UseAmmo() => Log.Error($"Trying to use ammo? {StateName}");

    /// <summary>Runs the main action of the state.</summary>
    public void PerformAction(AnimationMessageData? data) => _movement.PerformAction(data);

    public void PerformActionAdditive(AnimationMessageData? data) => _movement.PerformActionAdditive(data);
    public void ClearAdditiveState() => _movement.ClearAdditiveState();

    public void ClearOverrideState()
    {
        ClearAdditiveState();
        ExitState();
    }

    /// <summary>Lets a hero change to another state, such as a run, before the present one ends. Does nothing for staff.</summary>
    public void ReleaseControlOnMovementState()
    {
        if (_movement.Unit.Faction == FactionType.Hero) _movement.ReleaseControlOnMovementState();
    }

    public void TryGetUp() => _movement.TryGetUp();

    // Each Enable method arms a part of the body for a moment, so that it hurts the opponents that it meets. DisableDamagers disarms all
    // parts.
    public void EnableLeftFist() => _movement.EnableLeftFist();
    public void EnableRightFist() => _movement.EnableRightFist();
    public void EnableLeftFoot() => _movement.EnableLeftFoot();
    public void EnableRightFoot() => _movement.EnableRightFoot();
    public void EnableHeadDamager() => _movement.EnableHeadDamager();
    public void EnableTorsoDamager() => _movement.EnableTorsoDamager();
    public void DisableDamagers() => _movement.DisableDamagers();

    /// <summary>Shows a weapon until the present state ends.</summary>
    public void ShowWeapon(WeaponType weaponType)
    {
        _movement.WeaponVisibility.ShowWeapon(weaponType);
        if (_movement.CurrentMovementState is { } state) state.showWeaponType = weaponType;
    }

    public void HideWeapon(WeaponType weaponType) => _movement.WeaponVisibility.HideWeapon(weaponType);

    public void ReloadWeapon(WeaponType weaponType)
    {
        ShowWeapon(weaponType);
        EffectsController.MakeYellowSparks(_movement.BetweenHandsPosition, Vector3.Up, speed: 3, count: 6, sizeM: 1);
    }

    public void FireWeapon() => _movement.WeaponVisibility.FireWeapon();

    public void StartWeaponTargetting()
    {
        if (HeldWeapon is { } weapon) weapon.StartTargetting();
    }

    public void StopWeaponTargetting()
    {
        if (HeldWeapon is { } weapon) weapon.StopTargetting();
    }

    public void LockWeaponTargetDirection()
    {
        if (HeldWeapon is { } weapon) weapon.LockTargettingDirection();
    }

    // These switch the components that keep the balance. The next state sets all of them again.
    public void DisableLegCorrection() => Body.SetLegCorrection(false);
    public void EnableLegCorrection() => Body.SetLegCorrection(true);
    public void DisableMaintainingHeights() => Body.SetMaintainHeightComponents(false);
    public void EnableMaintainingHeights() => Body.SetMaintainHeightComponents(true);
    public void EnableFacingDirection(float m) => Body.SetFacingForceM(m);

    public void DisableMaintainingDirection()
    {
        DisableLegCorrection();
        DisableMaintainingHeights();
        Body.SetFacingForceM(0);
        Body.SetHoldUprightForce(0);
    }

    public void Stun(float time) => _movement.SetStunTime(time);
    public void CancelStun() => _movement.CancelStun();
    public void SetStunInvulnerabilityTime(float time) => _movement.SetStunInvulnerabilityTime(time);

    public void SetInvulnerabilityTime(float time)
    {
        Log.Info("Set invulnerable");
        _movement.Health.SetInvulnerable(time);
    }

    public void StartDodging(float time) => _movement.RequireComponent<AssignCharacterLayers>().StartDodging(time);

    /// <summary>Lets heroes pass the left leg for a number of seconds. A raised leg would hold down a hero who jumps below it.</summary>
    public void LetHeroesPassLeftLeg(float time)
    {
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            IgnoreColliderGroups.IgnoreColliders(_movement.LeftThigh.GameObject, hero.GameObject, time);
            IgnoreColliderGroups.IgnoreColliders(_movement.LeftLeg.GameObject, hero.GameObject, time);
        }
    }

    public void Shock()
    {
        _movement.CharacterColors.Flash(false, 0.1f);
        if (_movement.GetComponentInChildren<CharacterBonesDisplay>(true) is { } bones) bones.FlashBones(0.05f);
    }

    public void GrabWithBothHands(float time) => _movement.GrabWithBothHands(time);
    public void ReleaseGrab() => _movement.ReleaseGrab(true);

    /// <summary>
    /// Makes opponents nearby release whomever they hold. Grabs that a hit can't break end only if <paramref name="forced"/> is true.
    /// </summary>
    public void ShakeOffGrabbedEnemies(bool forced = false)
    {
        foreach (var (health, _) in Surroundings.FindUnits(Unit.Position, ShakeOffReach, Opponents))
            if (health.Unit != Unit) health.Unit.Movement.ReleaseGrab(forced);
    }

    public void ExpandCollectionRange(float m) => _movement.AddExtraCollectRange(m);

    public void PlaySwishSound() => _movement.PlaySwishSound();
    public void PlaySound(EffectSoundBank sound) => sound.Play(_movement.Torso.WorldCenterOfMass);

    // Does nothing: a step makes its sound when the foot meets the floor.
    public void LeftFootStep() { }
    public void RightFootStep() { }

    /// <summary>Makes the hero's abilities cool down faster for a moment. Despite the name, the cooldowns of moves don't change.</summary>
    public void ReduceCooldownsOnAllMoves()
    {
        StopRoutine(_reduceCooldownsRoutine);
        _reduceCooldownsRoutine = StartRoutine(ReduceCooldownsOvertime());
    }

    private IEnumerator ReduceCooldownsOvertime()
    {
        ActivePassiveManager.SetCoolDownMultiplier(BoostedCooldowns, _movement.Unit);
        yield return Wait.Seconds(BoostTime);
        EndCooldownBoost();
    }

    private void EndCooldownBoost()
    {
        if (_reduceCooldownsRoutine is null) return;
        ActivePassiveManager.SetCoolDownMultiplier(1, _movement.Unit);
        _reduceCooldownsRoutine = null;
    }
}
