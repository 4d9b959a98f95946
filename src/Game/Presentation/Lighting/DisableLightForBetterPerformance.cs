namespace CornerOffice.Presentation;

/// <summary>Switches off the light on its object on computers that are too weak. It is meant for lights that are only decoration.</summary>
public sealed class DisableLightForBetterPerformance : Behaviour
{
    [Authored] private bool _worksOnPowerfulPC = true;
    [Authored] private bool _worksOnAveragePC;
    [Authored] private bool _worksOnWeakPC;

    protected override void OnBegin() => StartRoutine(CheckOnceSettingsAreLoaded());

    /// <summary>Switches the light on or off, depending on how powerful the computer is according to the settings.</summary>
    public void CheckIfLightIsOn()
    {
        if (SettingsMenu._onlyHasAveragePC) Switch(_worksOnAveragePC);
        else Switch(SettingsMenu._onlyHasWeakPC ? _worksOnWeakPC : _worksOnPowerfulPC);
    }

    public void EnableLight() => Switch(isOn: true);
    public void DisableLight() => Switch(isOn: false);

    private IEnumerator CheckOnceSettingsAreLoaded()
    {
        while (!SettingsMenu.Initialised) yield return null;
        CheckIfLightIsOn();
    }

    private void Switch(bool isOn)
    {
        if (TryGetComponent<Light>(out var light)) light.Enabled = isOn;
    }
}
