namespace CornerOffice.Presentation;

/// <summary>Shows its lightning bolts one after the other, at irregular intervals.</summary>
public sealed class StormSystem : SingletonBehaviour<StormSystem>
{
    private const float FlashSeconds = 0.066f;

    [Authored] private GameObject[] _lighningStrikes = [];

    /// <summary>The lights that are on during a flash.</summary>
    [Authored] private GameObject _lighningLighting = null!;

    /// <summary>The average time between two flashes, in seconds.</summary>
    [Authored] private float _lightningFrequency = 2;

    private float _lightningCounter;
    private float _lightningFlashCounter;
    private int _lightningCount;

    protected override void OnBegin()
    {
        _lightningCounter = Random.Value;
        foreach (var strike in _lighningStrikes) strike.SetActive(false);
        _lighningLighting.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (_lightningFlashCounter > 0)
        {
            _lightningFlashCounter -= Time.Delta;
            if (_lightningFlashCounter <= 0) ShowFlash(isOn: false);
        }

        _lightningCounter += Time.Delta;
        if (_lightningCounter < _lightningFrequency) return;
        _lightningCount++;
        _lightningCounter -= _lightningFrequency * (Random.Value + 0.5f);
        _lightningFlashCounter = FlashSeconds;
        ShowFlash(isOn: true);
    }

    /// <summary>Mutes the thunder of all later flashes.</summary>
    public void MuteLightning()
    {
        foreach (var sound in GetComponentsInChildren<PlaySoundOnStart>(includeInactive: true)) sound.Enabled = false;
    }

    private void ShowFlash(bool isOn)
    {
        if (_lighningStrikes.Length > 0) _lighningStrikes[_lightningCount % _lighningStrikes.Length].SetActive(isOn);
        _lighningLighting.SetActive(isOn);
    }
}
