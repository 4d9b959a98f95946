namespace CornerOffice.Presentation;

/// <summary>For scenes without a settings form: spares a weak machine the ambient occlusion.</summary>
public sealed class PerformanceSetup : Behaviour
{
    protected override void OnBegin() => SettingsMenu.AdjustSSAOBasedOnSettings();
}
