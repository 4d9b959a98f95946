namespace CornerOffice.Looks;

/// <summary>Shows the HUD of one player as the hero gets into trouble, and then with nothing but enlarged moves.</summary>
internal class Hud : Look
{
    public override (int width, int height) Size => (1280, 720);
    public override int Columns => 2;

    protected override void Play()
    {
        EnterQuietOffice();
        Picture("The first seconds");

        var boss = MeetBoss();
        Hurt(PlayerManager.Main!, 3);
        CashEarnedController.Instance.SetCashPickedUp(150, boss.Movement);
        Run(0.7f);
        Picture("A boss's health bar, lost health in white, and cash");

        GiveGunsAndCooldowns(PlayerManager.Main!);
        Hurt(PlayerManager.Main!, 5);
        Texts.Language = "ChineseSimplified";
        Run(0.1f);
        Picture("Little health; guns with 3 of 12 and 0 of 6, a cooldown, a temporary move");

        WorkOvertime(PlayerManager.Main!);
        Run(0.6f);
        Picture("Overtime");

        PlayerManager.Main!.VontelHero!.Unit.Health.Reset();
        HideUI.SetUIState(EUIState.MovesEnlargedMore);
        Run(1.5f);
        Picture("Moves only, twice the size");

        HideUI.SetUIState(EUIState.AllShowing);
        MoveUIManager.Instance.MoveAllUIUp(360);
        Run(0.5f);
        Picture("The moves are raised, as when players choose a mutation");
    }

    protected void EnterQuietOffice()
    {
        EnterOffice();
        foreach (var spawner in Scenes.FindAll<EnemySpawner>()) EngineObject.Destroy(spawner.GameObject);
        foreach (var worker in Scenes.FindAll<EnemyAI>()) EngineObject.Destroy(worker.GameObject);
    }

    /// <summary>
    /// Creates a hurt enemy with both kinds of health bar. Also hides the first hint, which in the game would have disappeared by then.
    /// </summary>
    protected static Unit MeetBoss()
    {
        Scenes.FindFirst<AppearAfterTime>()!.GameObject.SetActive(false);
        var boss = SendWorker(3);
        boss.Health.SetMaxHealth(12);
        boss.Health.SetCurrentHealth(7);
        boss.GameObject.AddComponent<HealthBarAssignment>();
        WorldHealthBarManager.Instance.SpawnNewBar(boss.Health, boss.Position);
        return boss;
    }

    /// <summary>Hurts a player's hero, but doesn't interrupt what the hero does.</summary>
    internal static void Hurt(Player player, float amount)
    {
        var hero = player.VontelHero!.Unit;
        hero.Health.SetRockHard(1);
        hero.Health.TakeDamage(new(null, amount, DamageType.Melee, null));
    }

    internal static void GiveGunsAndCooldowns(Player player)
    {
        Give(player, "Stapler", maxAmmo: 12).CurrentAmmo = 3;
        Give(player, "Envelope", maxAmmo: 6).CurrentAmmo = 0;
        var slow = Give(player, "Bolt", coolDown: 3);
        slow.StartCoolDown();
        slow.CurrentCoolDownTime = 2;
        Give(player, "Mug", isTemporary: true);
    }

    private static MoveObject Give(Player player, string icon, int maxAmmo = 0, float coolDown = 0, bool isTemporary = false)
    {
        var moves = player.Abilities.PrimaryMoveList!;
        var state = EngineObject.Instantiate(moves.Moves[0].CharacterMovementState!);
        state.icon = Assets.Find<Sprite>(icon);
        state.maxAmmo = maxAmmo;
        state.coolDownTime = coolDown;
        player.Abilities.AddMoveToPrimaryMoveListAtIndex(state, moves.MovesCount, isTemporary);
        return moves.Moves[^1];
    }

    /// <summary>Gives a hero a deadly hit, from which the overtime expansion rescues the hero.</summary>
    private static void WorkOvertime(Player player)
    {
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.Overtime);
        Hurt(player, 5);
    }
}
