namespace CornerOffice.Presentation;

/// <summary>Flashes its lightning bolts in turn, at uneven intervals.</summary>
public sealed class StormSystem : SingletonBehaviour<StormSystem>
{
    private const float FlashSeconds = 0.066f;

    [Authored] private GameObject[] _lighningStrikes = [];

    /// <summary>What lights the scene during a flash.</summary>
    [Authored] private GameObject _lighningLighting = null!;

    /// <summary>The mean of the seconds between two flashes.</summary>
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

    /// <summary>Later flashes come without thunder.</summary>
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
