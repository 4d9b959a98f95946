namespace CornerOffice.Moves;

/// <summary>A slot of a move list. It holds a move or an ability, with its ammunition and its cooldown.</summary>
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

    /// <summary>The move, or null in the slot of an ability.</summary>
    public CharacterMovementState? CharacterMovementState { get; private set; }

    /// <summary>The slot's own copy of an ability, or null in the slot of a move.</summary>
    public ActivePassiveData? ActivePassive { get; }

    public bool HasCharacterMovementState => CharacterMovementState is not null;
    public bool HasActivePassive => ActivePassive is not null;

    /// <summary>A move that was added as a follow-up in a combo. Nothing plays it.</summary>
    public MoveObject? FollowUpMovementObject { get; private set; }

    public int CurrentAmmo { get; set; }

    /// <summary>The greatest amount of ammunition, or 0 for a move that needs none.</summary>
    public int MaxAmmo { get; private set; }

    public bool HasAmmo => CurrentAmmo > 0;

    /// <summary>Whether the move is a gun. Only guns get the player's extra ammunition.</summary>
    public bool IsGun { get; }

    public Sprite? Icon { get; private set; }

    /// <summary>Whether the move has other colours in the bar of moves. Despite the name, the move stays in the list.</summary>
    public bool IsTemporary { get; }
    public bool IsCoolingDown { get; private set; }
    public float CurrentCoolDownTime { get; set; }

    /// <summary>The length of the cooldown in seconds, or 0 for none.</summary>
    public float CoolDown { get; internal set; }

    /// <summary>The speed of the cooldown, as a multiple of the usual speed.</summary>
    public float CoolDownMultiplier { get; set; } = 1;

    /// <summary>The index of the slot in its list.</summary>
    public int Index { get; internal set; }

    public MoveListObject MoveList { get; }
    public MoveUI? MoveUI { get => field.OrNull(); private set; }

    /// <summary>Whether the move can be played now: it has ammunition or needs none, and has cooled down.</summary>
    public bool IsPossible => (MaxAmmo < 1 || HasAmmo) && !IsCoolingDown;

    public void AssignMoveUI(MoveUI moveUI) => MoveUI = moveUI;

    public void AddFollowUp(MoveObject followUpMove) => FollowUpMovementObject = followUpMove;

    /// <summary>Whether something makes the cooldown run faster.</summary>
    public bool CoolDownMulitiplier() => CoolDownMultiplier > 1;

    /// <summary>Starts the cooldown, unless it is running already.</summary>
    public void StartCoolDown()
    {
        if (IsCoolingDown) return;
        (IsCoolingDown, CurrentCoolDownTime) = (true, CoolDown);
    }

    public void Reload() => CurrentAmmo = MaxAmmo;
    public void ReloadOneAmmo() => CurrentAmmo++;

    /// <summary>
    /// Updates the greatest amount of a gun's ammunition. If the hero's player can now carry more, the additional rounds are loaded.
    /// </summary>
    public void RecalculateAmmo(Hero hero)
    {
        if (!IsGun || CharacterMovementState is not { } gun) return;
        var player = hero.Unit.ControllingPlayer;
        var maxAmmo = gun.maxAmmo + (player == null ? 0 : player.Abilities.ExtraMaxAmmo);
        CurrentAmmo = maxAmmo > MaxAmmo ? CurrentAmmo + maxAmmo - MaxAmmo : Math.Clamp(CurrentAmmo, 0, maxAmmo);
        MaxAmmo = maxAmmo;
    }

    /// <summary>Replaces the move by its mutation.</summary>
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

    /// <summary>
    /// Ends the cooldown and gives the move its ammunition. In levels with the Annex's rules, the hero then plays this move next.
    /// </summary>
    private void EndCoolDown()
    {
        (IsCoolingDown, CurrentCoolDownTime) = (false, 0);
        Reload();
        if (LevelManager.LevelIsLoaded && LevelManager.HasFacilityRules) MoveList.ChangeIndexToThisMove(this);
    }
}
