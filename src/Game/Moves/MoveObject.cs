namespace CornerOffice.Moves;

/// <summary>A slot of a move list: a move or an ability, with its ammunition and its cooldown.</summary>
public sealed class MoveObject
{
    internal MoveObject(CharacterMovementState state, MoveListObject moveList, int index, bool isTemporary)
        : this(moveList, index, isTemporary)
    {
        CharacterMovementState = state;
        CurrentAmmo = MaxAmmo = state.maxAmmo;
        IsGun = state.isGun;
        Icon = state.icon;
        CoolDown = state.coolDownTime;
    }

    internal MoveObject(ActivePassiveData ability, MoveListObject moveList, int index, bool isTemporary, bool startOnCooldown)
        : this(moveList, index, isTemporary)
    {
        ActivePassive = ability.Copy();
        ActivePassive.AssignMoveObject(this);
        ActivePassive.SetOwner(moveList.VontelUnit);
        Icon = ability.icon;
        CurrentCoolDownTime = CoolDown = ability.coolDownTime;
        IsCoolingDown = ActivePassiveManager.IsSequential || (startOnCooldown && CoolDown > 0);
    }

    private MoveObject(MoveListObject moveList, int index, bool isTemporary)
    {
        (MoveList, Index, IsTemporary) = (moveList, index, isTemporary);
        if (isTemporary) Log.Info(" **********************  IS TEMPORARY ");
    }

    /// <summary>The move; null in the slot of an ability.</summary>
    public CharacterMovementState? CharacterMovementState { get; private set; }

    /// <summary>The slot's own copy of an ability; null in the slot of a move.</summary>
    public ActivePassiveData? ActivePassive { get; }

    public bool HasCharacterMovementState => CharacterMovementState is not null;
    public bool HasActivePassive => ActivePassive is not null;

    /// <summary>What may come after this move in a combo.</summary>
    public MoveObject? FollowUpMovementObject { get; private set; }

    public int CurrentAmmo { get; set; }

    /// <summary>0 for a move that needs none.</summary>
    public int MaxAmmo { get; private set; }

    public bool HasAmmo => CurrentAmmo > 0;

    /// <summary>Only guns get the player's extra ammunition.</summary>
    public bool IsGun { get; }

    public Sprite? Icon { get; private set; }
    public bool IsTemporary { get; }
    public bool IsCoolingDown { get; private set; }
    public float CurrentCoolDownTime { get; set; }

    /// <summary>0 for a move that can be played again at once.</summary>
    public float CoolDown { get; internal set; }

    /// <summary>How many times as fast the cooldown runs.</summary>
    public float CoolDownMultiplier { get; set; } = 1;

    /// <summary>Its place in the list.</summary>
    public int Index { get; internal set; }

    public MoveListObject MoveList { get; }
    public MoveUI? MoveUI { get => field.OrNull(); private set; }

    /// <summary>It is loaded, or needs no ammunition, and has cooled down.</summary>
    public bool IsPossible => (MaxAmmo < 1 || HasAmmo) && !IsCoolingDown;

    public void AssignMoveUI(MoveUI moveUI) => MoveUI = moveUI;

    public void AddFollowUp(MoveObject followUpMove) => FollowUpMovementObject = followUpMove;

    /// <summary>Whether something makes the cooldown run faster.</summary>
    public bool CoolDownMulitiplier() => CoolDownMultiplier > 1;

    /// <summary>One that runs already goes on.</summary>
    public void StartCoolDown()
    {
        if (IsCoolingDown) return;
        (IsCoolingDown, CurrentCoolDownTime) = (true, CoolDown);
    }

    public void Reload() => CurrentAmmo = MaxAmmo;
    public void ReloadOneAmmo() => CurrentAmmo++;

    /// <summary>Gives a gun what its hero's player may carry now.</summary>
    public void RecalculateAmmo(Hero hero)
    {
        if (!IsGun || CharacterMovementState is not { } gun) return;
        var player = hero.Unit.ControllingPlayer;
        var maxAmmo = gun.maxAmmo + (player == null ? 0 : player.Abilities.ExtraMaxAmmo);
        CurrentAmmo = maxAmmo > MaxAmmo ? CurrentAmmo + maxAmmo - MaxAmmo : Math.Clamp(CurrentAmmo, 0, maxAmmo);
        MaxAmmo = maxAmmo;
    }

    /// <summary>The move becomes what it is combined to.</summary>
    public void Mutate(Hero? hero)
    {
        if (CharacterMovementState is null)
        {
            Log.Error("Should not mutate a move without a movementstate");
            return;
        }
        if (CharacterMovementState.OfferedMutation is not { } mutated) return;
        CharacterMovementState = mutated;
        Icon = mutated.icon;
        CurrentAmmo = MaxAmmo = mutated.maxAmmo;
        if (hero != null) RecalculateAmmo(hero);
    }

    public void ClearActivePassiveEffect() => ActivePassive?.ClearCurrentEffect();

    internal void Update(float dt)
    {
        if (ActivePassive?.Owner is { } hero) ActivePassive.RunUpdate(hero, dt);
        if (!IsCoolingDown) return;
        CurrentCoolDownTime -= dt * CoolDownMultiplier;
        if (CurrentCoolDownTime <= 0) EndCoolDown();
    }

    /// <summary>After the wait the move is loaded; in the facility it is the next one, too.</summary>
    private void EndCoolDown()
    {
        (IsCoolingDown, CurrentCoolDownTime) = (false, 0);
        Reload();
        if (LevelManager.LevelIsLoaded && LevelManager.HasFacilityRules) MoveList.ChangeIndexToThisMove(this);
    }
}
