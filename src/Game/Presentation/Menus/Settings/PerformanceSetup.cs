namespace CornerOffice.Presentation;

/// <summary>Switches off ambient occlusion on weak computers, in scenes without a settings menu.</summary>
public sealed class PerformanceSetup : Behaviour
{
    protected override void OnBegin() => SettingsMenu.AdjustSSAOBasedOnSettings();
}
