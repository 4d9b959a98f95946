namespace CornerOffice.Presentation;

/// <summary>Shows how the heroes are.</summary>
public abstract class HealthBarManager : SingletonBehaviour<HealthBarManager>
{
    public abstract void UpdateHealthBar(Unit unit);
    public abstract void SetHealthBarFaded(Player player, bool shouldFade);
}
