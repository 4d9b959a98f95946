namespace CornerOffice.Tests;

/// <summary>
/// Plays the scene <c>ability-room</c>, which is seen from above, for tests and looks. The hero begins at the origin, facing right.
/// </summary>
internal static class AbilityRoom
{
    public const float SturdyHealth = 500;

    public static Player Main => PlayerManager.Main!;
    public static Unit HeroUnit => Main.VontelHero!.Unit;
    public static IReadOnlyList<MoveObject> Slots => Main.Abilities.ActivePassiveMoveList!.Moves;

    public static void Begin(Action<float> run, string career = "First Day", int players = 1)
    {
        Scenes.Load("persistent");
        run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        foreach (var player in PlayerManager.AllPlayers)
            player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(career));
        SceneController.LoadScene("ability-room");
        run(1.8f);
    }

    public static ActivePassiveData Ability(string name) => Assets.Find<ActivePassiveData>(name)!;

    /// <summary>Gives a player an ability, as a card would.</summary>
    public static MoveObject Give(string ability, Player? player = null)
    {
        player ??= Main;
        ActivePassiveManager.AddActivePassiveToMoveList(Ability(ability), player);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
        return player.Abilities.ActivePassiveMoveList!.Moves.First(slot => slot.ActivePassive!.prefab == Ability(ability));
    }

    public static void Gain(string passive, Player? player = null) =>
        (player ?? Main).Abilities.AddPassive(Assets.Find<PassiveData>(passive)!, player ?? Main);

    /// <summary>Creates an enemy that faces the origin and fights.</summary>
    public static Unit Send(float x, float z, string template = "trainee")
    {
        var place = new Vector3(x, 0, z);
        return EngineObject.Instantiate(Assets.Find<Unit>(template)!, place, Quaternion.LookRotation(-place));
    }

    /// <summary>Creates an enemy that only stands there, and has much health.</summary>
    public static Unit SendDummy(float x, float z, string template = "trainee")
    {
        var dummy = Send(x, z, template);
        dummy.AI!.Enabled = false;
        EngineObject.DestroyImmediate(dummy.RequireComponent<AdjustHealthBasedOnDifficulty>());
        MakeSturdy(dummy);
        return dummy;
    }

    /// <summary>Creates four dummies in front of the hero, and returns them, the nearest first.</summary>
    public static Unit[] SendClass() => [SendDummy(1.7f, 0.1f), SendDummy(1.3f, 1.6f), SendDummy(1.6f, -1.5f), SendDummy(3, 0.5f)];

    public static void MakeSturdy(Unit unit)
    {
        unit.Health.SetMaxHealth(SturdyHealth);
        unit.Health.Reset();
    }

    /// <summary>Causes the event that an ability waits for, if the presence of enemies isn't enough.</summary>
    public static void Provoke(string ability, Stage stage, Unit enemy)
    {
        switch (ability.Replace(" II", ""))
        {
            case "Knock-On Effect": Repeat("Table Flip"); break;
            case "Transfer": Repeat("Pushback"); break;
            case "Non-Compete": enemy.AssignNewFaction(FactionType.Neutral, 0.3f); break;
            case "Bad News": ActivePassiveManager.TriggerLevelUp(); break;
            case "Crop Dusting": stage.Hands.Hold(Key.D); break;
            case "Restructuring": BreakCrate(); break;
            case "Plausible Denial":
                HeroUnit.Movement.AddExtraCollectRange(0.5f);
                stage.Run(0.3f);
                HeroUnit.Health.TakeDamage(new(enemy, 1, DamageType.Melee, data: null));
                break;
        }
    }

    /// <summary>Gives the hero an ability. If the hero already has the ability, its cooldown ends.</summary>
    private static void Repeat(string ability)
    {
        if (Slots.FirstOrDefault(slot => slot.ActivePassive!.prefab == Ability(ability)) is { } owned) owned.CurrentCoolDownTime = 0;
        else Give(ability);
    }

    public static IEnumerable<BreakableProp> Crates =>
        Scenes.FindAll<BreakableProp>().Where(static prop => prop.Name.StartsWith("crate", StringComparison.OrdinalIgnoreCase));

    private static void BreakCrate() => Crates.First().TakeDamage(new(HeroUnit, 100, DamageType.Melee, data: null));
}
