namespace CornerOffice.Abilities;

/// <summary>A player's loadout: archetype, moves and passives. It outlives scenes and heroes, and is bound to each new hero.</summary>
public sealed class PlayerAbilities : CharacterAbilities
{
    private OfficeArchitype? _currentOfficeArchetype;
    private OfficeArchitype? _currentForcedSceneArchetype;
    private LevelInfo? _customGameDataLevel;
    private CustomGameData? _assignedCustomGameData;
    private SpecialAbilityMovementState? _specialMove;
    private ComboCounter? _comboCounter;
    private Hero? _boundHero;

    /// <summary>Maximum health that no passive in the list accounts for, and that the next hero gets too.</summary>
    private int _earnedExtraHealth;

    public Player AssociatedPlayer { get; private set; } = null!;

    /// <summary>The one that the scene imposes, else the chosen one.</summary>
    public OfficeArchitype? Archetype => _currentForcedSceneArchetype ?? _currentOfficeArchetype;

    public bool HasArchetypeAssigned => Archetype is not null;
    public bool IsUsingCustomGameData => _assignedCustomGameData is not null;
    public bool HasSpecialMove => _specialMove is not null;

    /// <summary>What the attack button plays; null before the player has a loadout.</summary>
    public MoveListObject? PrimaryMoveList { get; private set; }

    public MoveListObject? SecondaryMoveList { get; private set; }
    public MoveListObject? ActivePassiveMoveList { get; private set; }

    public MoveObject? CurrentPrimaryMove => PrimaryMoveList?.GetNextMoveObject();
    public MoveObject? CurrentSecondaryMove => SecondaryMoveList?.GetNextMoveObject();
    public int CurrentPrimaryMoveIndex => PrimaryMoveList?.Index ?? 0;
    public int CurrentSecondaryMoveIndex => SecondaryMoveList?.Index ?? 0;

    /// <summary>What passives add to the ammunition of every gun.</summary>
    public int ExtraMaxAmmo { get; private set; }

    /// <summary>Null where the level counts no combos.</summary>
    public ComboCounter? ComboCounter
    {
        get
        {
            if (_comboCounter == null && ComboCounterManager.HasInstance)
                _comboCounter = ComboCounterManager.Instance.GetComboCounter(AssociatedPlayer);
            return _comboCounter.OrNull();
        }
    }

    public static void ResetAllPlayersAbilities()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.ResetAbilities();
    }

    public static void InitialiseAllPlayersWithData(CustomGameData customData, LevelInfo level)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.InitialiseForCustomGameData(customData, level);
    }

    public void SetAssociatedPlayer(Player player) => AssociatedPlayer = player;
    public void ForgetComboCounter() => _comboCounter = null;
    public SpecialAbilityMovementState? GetSpecialMove() => _specialMove;
    public override CharacterMovementState? GetNextMove() => PrimaryMoveList?.GetNextMovementState();

    /// <summary>Begins anew, with what the archetype can do on its first day. Without one, the old moves stay.</summary>
    public void InitialiseForOfficeArchetype(OfficeArchitype? archetypeToStartWith)
    {
        _currentOfficeArchetype = archetypeToStartWith;
        _currentForcedSceneArchetype = null;
        _customGameDataLevel = null;
        _assignedCustomGameData = null;
        _earnedExtraHealth = 0;
        InitialiseWithPassives(archetypeToStartWith?.startingPassives ?? []);
        if (archetypeToStartWith is not null) TakeMovesOf(archetypeToStartWith);
    }

    /// <summary>Names that the mode does not know are skipped.</summary>
    public void InitialiseForCustomGameData(CustomGameData customData, LevelInfo levelType)
    {
        InitialiseForOfficeArchetype(OfficeArchitype.CustomArchetype);
        _customGameDataLevel = levelType;
        _assignedCustomGameData = customData;
        foreach (var name in customData.playerPassives)
            if (levelType.allPassives.Find(passive => passive.Name == name) is { } passive) Passives.Add(passive);
        foreach (var name in customData.playerMoves)
            if (levelType.allMoves.Find(move => move.Name == name) is { } move) PrimaryMoveList!.AddMove(move);
        _specialMove = levelType.allSpecialMoves.Find(special => special.Name == customData.playerSpecial);
    }

    /// <summary>Imposing the same one again, as when another player joins, leaves the hero the lists that it plays.</summary>
    public void UseForcedSceneArchetype(OfficeArchitype forcedArchetype)
    {
        if (forcedArchetype == _currentForcedSceneArchetype && PrimaryMoveList is not null) return;
        _currentForcedSceneArchetype = forcedArchetype;
        TakeMovesOf(forcedArchetype);
    }

    public void EndForcedArchetypeUse() => RebuildLoadout();

    /// <summary>Back to the first day of the chosen archetype or custom game.</summary>
    public void RebuildLoadout()
    {
        if (_assignedCustomGameData is not null) InitialiseForCustomGameData(_assignedCustomGameData, _customGameDataLevel!);
        else InitialiseForOfficeArchetype(_currentOfficeArchetype);
    }

    /// <summary>Forgets the choice and all that came of it. An imposed archetype and a custom game stay assigned.</summary>
    public void ResetAbilities()
    {
        _currentOfficeArchetype = null;
        _specialMove = null;
        _comboCounter = null;
        _earnedExtraHealth = 0;
        ActivePassiveMoveList?.EndActivePassives();
        PrimaryMoveList = SecondaryMoveList = ActivePassiveMoveList = null;
        Passives.Clear();
    }

    public void FindSceneArchetypeSettings()
    {
        if (Scenes.FindFirst<SceneArchetypeSettings>() is { } settings) settings.AssignArchetypeToPlayer(AssociatedPlayer);
    }

    /// <summary>Gives the player's hero its colours, moves, build and every passive gained so far. A hero is shaped only once.</summary>
    public void TrySetupVontelHero()
    {
        if (AssociatedPlayer.VontelHero is not { } hero) return;
        hero.RequireComponent<CharacterColors>().SetColorConfig(AssociatedPlayer.Details.Colors);
        if (Archetype is not { } archetype || PrimaryMoveList is null) return;

        if (hero != _boundHero) Bind(hero, archetype);
        ApplyStartingPassivesToHero(hero);
    }

    /// <summary>Puts the loadout on the HUD, as far as the mode shows it.</summary>
    public void SetUpAbilityUI()
    {
        if (!LevelManager.LevelIsLoaded || LevelManager.Level is not { UsesHudUI: true } level || !MoveUIManager.HasInstance) return;
        ShowOnHud(PrimaryMoveList);
        if (level.hasSecondaryMoveButton) ShowOnHud(SecondaryMoveList);
        if (level.hasActivePassivesList) ShowOnHud(ActivePassiveMoveList);
        foreach (var passive in Passives) MoveUIManager.Instance.AddPassiveUI(passive);
    }

    /// <summary>For this hero and for those that follow it in the run.</summary>
    public void AddExtraHealth(int amount)
    {
        _earnedExtraHealth += amount;
        if (AssociatedPlayer.VontelHero is { } hero) hero.Unit.Health.ExtraHealth += amount;
    }

    public void AddMoveToPrimaryMoveList(CharacterMovementState moveToAdd) =>
        AddMoveToPrimaryMoveListAtIndex(moveToAdd, PrimaryMoveList?.MovesCount ?? 0, isTemporary: false);

    public void AddMoveToPrimaryMoveListAtIndex(CharacterMovementState moveToAdd, int indexToAddAt, bool isTemporary)
    {
        if (PrimaryMoveList?.AddMoveAtIndex(moveToAdd, indexToAddAt, isTemporary) is not { } move) return;
        PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: true);
        if (MoveUIManager.HasInstance)
            MoveUIManager.Instance.AddMoveToMoveListUI(move, AssociatedPlayer, startWithMoveUIPaused: false, isSecondaryMove: false);
    }

    public void SetPrimaryIndexTo(int moveIndex)
    {
        if (PrimaryMoveList is { } moves) moves.Index = moveIndex;
    }

    /// <summary>A slot of another list changes nothing.</summary>
    public void SetPrimaryIndexTo(MoveObject move) => PrimaryMoveList?.ChangeIndexToThisMove(move);

    /// <summary>When a combo ends.</summary>
    public void ResetFollowupMoves() => PrimaryMoveList?.ClearFollowups();

    public void SetAttackMoveSuccessfullyPlayed() => PrimaryMoveList?.IncreaseIndexToNextPossibleMove();

    public void UpdateMoveLists(float t)
    {
        PrimaryMoveList?.Update(t);
        ActivePassiveMoveList?.Update(t);
    }

    public void SetExtraMaxAmmo() => ExtraMaxAmmo = Passives.Sum(static passive => passive.increaseAmmoSupply);
    public void ResetRunStats() => ExtraMaxAmmo = 0;

    private void ShowOnHud(MoveListObject? moves)
    {
        if (moves is null) return;
        MoveUIManager.Instance.AddMoveListToMoveListUI(moves, AssociatedPlayer, startWithMoveUIPaused: false, moves == SecondaryMoveList);
    }

    private void TakeMovesOf(OfficeArchitype archetype)
    {
        _specialMove = archetype.specialAbility;
        PrimaryMoveList = new(archetype.startingMoves);
        SecondaryMoveList = new(archetype.secondaryStartingMoves);
        ActivePassiveMoveList?.EndActivePassives();
        ActivePassiveMoveList = new(archetype.startingActivePassives);
        // The new guns hold no extra ammunition yet.
        ExtraMaxAmmo = 0;
    }

    private void Bind(Hero hero, OfficeArchitype archetype)
    {
        _boundHero = hero;
        GiveMoves(PrimaryMoveList!, hero);
        GiveMoves(SecondaryMoveList!, hero);
        hero.Movement.SetupArchitype(archetype);
        hero.Unit.Health.ExtraHealth += _earnedExtraHealth;
        foreach (var passive in Passives) ApplyToBody(passive, hero);
        ActivePassiveMoveList!.SetVontelUnit(hero.Unit);
    }

    /// <summary>What the manager makes of them, which may be repeated.</summary>
    private void ApplyStartingPassivesToHero(Hero hero)
    {
        var manager = PassiveManager.Current;
        foreach (var passive in Passives) manager.UpdatePassiveStats(passive, AssociatedPlayer.Details.PlayerIndex);
        manager.CalculateHeroMaxHealth(showDamageNumbers: false);
        manager.SetComboEfficiency(hero);
        manager.CalculateMaxAmmo(hero);
    }

    private static void GiveMoves(MoveListObject moves, Hero hero)
    {
        moves.SetVontelUnit(hero.Unit);
        hero.Movement.AssignMoveList(moves);
    }
}
