namespace CornerOffice.Units;

/// <summary>Somebody who plays, from the first scene to the last. Each scene has a new hero for the player.</summary>
public sealed partial class Player : Behaviour
{
    public PlayerDetails Details { get; private set; } = null!;
    public PlayerInput Input { get; private set; } = null!;
    public PlayerAbilities Abilities { get; private set; } = null!;
    public PlayerStats Stats { get; private set; } = null!;
    public PlayerUIController UIController { get; private set; } = null!;

    /// <summary>The hero in this scene, alive or dead.</summary>
    public Hero? VontelHero { get => field.OrNull(); private set; }

    /// <summary>How often a fallen hero may come back in this level.</summary>
    public int ExtraLives { get; set; }

    public bool HasLivingHero => VontelHero != null && VontelHero.Unit.Health.IsAlive;

    protected override void OnCreate()
    {
        Details = RequireComponent<PlayerDetails>();
        Input = RequireComponent<PlayerInput>();
        Abilities = RequireComponent<PlayerAbilities>();
        UIController = RequireComponent<PlayerUIController>();
        Stats = RequireComponent<PlayerStats>();
    }

    /// <summary>Dims the player's health bar and moves while the hero is down.</summary>
    public void SetHudFaded(bool shouldFade)
    {
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.SetMoveUIFaded(this, shouldFade);
        if (HealthBarManager.HasInstance) HealthBarManager.Instance.SetHealthBarFaded(this, shouldFade);
    }

    /// <summary>Gives a new player a number, and the pad with which it joined.</summary>
    public void InitialisePlayer(Gamepad? deviceToAssign)
    {
        Details.SetIndex(PlayerManager.GetFirstAvailablePlayerIndex(this));
        Input.SetAssociatedPlayer(this);
        Abilities.SetAssociatedPlayer(this);
        UIController.SetAssociatedPlayer(this);
        Stats.SetAssociatedPlayer(this);
        // The first player joins with whatever there is.
        if (Details.PlayerIndex > 0 || deviceToAssign is not null) Input.JoinWith(deviceToAssign);
    }
}
