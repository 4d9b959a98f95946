namespace CornerOffice.Abilities;

/// <summary>What a player can do, in every scene and with every hero: its moves and its passive abilities.</summary>
public sealed class PlayerAbilities : Behaviour
{
    private readonly List<PassiveData> _passives = [];
    private ComboCounter? _comboCounter;

    public Player AssociatedPlayer { get; private set; } = null!;
    public OfficeArchitype? Archetype { get; private set; }
    public bool HasArchetypeAssigned => Archetype is not null;

    /// <summary>What the attack button plays; null before the player has a loadout.</summary>
    public MoveListObject? PrimaryMoveList { get; private set; }

    public MoveListObject? SecondaryMoveList { get; private set; }
    public MoveListObject? ActivePassiveMoveList { get; private set; }
    public IReadOnlyList<PassiveData> Passives => _passives;

    /// <summary>Null where the level counts no combos.</summary>
    public ComboCounter? ComboCounter
    {
        get
        {
            if (_comboCounter == null && ComboCounterManager.HasInstance)
                _comboCounter = ComboCounterManager.Instance.GetComboCounter(AssociatedPlayer);
            return _comboCounter;
        }
    }

    /// <summary>What passives add to the ammunition of every gun.</summary>
    public int ExtraMaxAmmo => _passives.Sum(static passive => passive.increaseAmmoSupply);

    public void SetAssociatedPlayer(Player player) => AssociatedPlayer = player;

    /// <summary>Begins anew, with what the archetype can do on its first day.</summary>
    public void InitialiseForOfficeArchetype(OfficeArchitype archetypeToStartWith)
    {
        Archetype = archetypeToStartWith;
        PrimaryMoveList = new(archetypeToStartWith.startingMoves);
        SecondaryMoveList = new(archetypeToStartWith.secondaryStartingMoves);
        ActivePassiveMoveList = new(Array.Empty<ActivePassiveData>());
        _passives.Clear();
    }

    /// <summary>Forgets everything; the next hero begins with a new choice.</summary>
    public void ResetAbilities()
    {
        (Archetype, _comboCounter) = (null, null);
        PrimaryMoveList = SecondaryMoveList = ActivePassiveMoveList = null;
        _passives.Clear();
    }

    /// <summary>
    /// Gives the player's colours and moves to its new hero. Whoever has not chosen an archetype plays the level's first
    /// one.
    /// </summary>
    public void TrySetupVontelHero()
    {
        if (AssociatedPlayer.VontelHero is not { } hero) return;
        hero.RequireComponent<CharacterColors>().SetColorConfig(AssociatedPlayer.Details.Colors);

        if (!HasArchetypeAssigned && LevelManager.Level?.archetypes.Find(static archetype => archetype.unlockedAtStart) is { } usual)
            InitialiseForOfficeArchetype(usual);
        if (!HasArchetypeAssigned) return;

        ActivePassiveMoveList!.SetVontelUnit(hero.Unit);
        GiveMoves(PrimaryMoveList!, hero);
        GiveMoves(SecondaryMoveList!, hero);
    }

    public void AddMoveToPrimaryMoveList(CharacterMovementState moveToAdd) => PrimaryMoveList?.AddMove(moveToAdd);

    public void SetPrimaryIndexTo(int moveIndex)
    {
        if (PrimaryMoveList is { } moves) moves.Index = moveIndex;
    }

    /// <summary>When a combo ends.</summary>
    public void ResetFollowupMoves() => PrimaryMoveList?.ClearFollowups();

    private static void GiveMoves(MoveListObject moves, Hero hero)
    {
        moves.SetVontelUnit(hero.Unit);
        hero.Movement.AssignMoveList(moves);
    }
}
