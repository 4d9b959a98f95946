/*
 * Throws NotImplementedException from both methods, whatever unit or player is passed, and changes
 * no bar.
 */
namespace CornerOffice.Presentation;

/// <summary>Shows how the heroes are.</summary>
public sealed class HealthBarManager : SingletonBehaviour<HealthBarManager>
{
    public void UpdateHealthBar(Unit unit) => throw new NotImplementedException();
    public void SetHealthBarFaded(Player player, bool shouldFade) => throw new NotImplementedException();
}
