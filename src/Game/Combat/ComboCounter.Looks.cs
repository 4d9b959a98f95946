namespace CornerOffice.Combat;

/// <content>The number on the screen, which flashes and shakes as the combo grows.</content>
public sealed partial class ComboCounter
{
    private const float FlashLength = 0.2f;

    private int _shownCombo = -1;
    private float _flashTime;
    private Vector2 _textPosition;

    protected override void OnBegin() => _textPosition = _text.RectTransform.AnchoredPosition;

    protected override void OnFrame()
    {
        if (_shownCombo != _comboCount) ShowCombo();
        if (_flashTime > 0) Flash();
        RunTimer();
    }

    private void ShowCombo()
    {
        if (_comboCount > _shownCombo) _flashTime = FlashLength;
        _shownCombo = _comboCount;
        _text.Value = _comboCount.ToString();

        var hasLevels = LevelManager.Level is { notUseCombo: false };
        SetLevel(hasLevels ? Mathf.Clamp((int)(comboMultiplier * _comboCount), 0, HighestLevel) : 0);
    }

    private void SetLevel(int level)
    {
        if (level == ComboLevel) return;
        ComboLevel = level;
        _flashTime = FlashLength;
        if (level >= 1 && level <= _comboLevelUpSounds.Count) _comboLevelUpSounds[level - 1].Play();
    }

    private void Flash()
    {
        _flashTime = MathF.Max(_flashTime - Time.Delta, 0);
        var flash = 2 * _flashTime;
        _text.Color = comboLevelColors[ComboLevel] + new Color(flash, flash, flash, flash);
        _text.RectTransform.AnchoredPosition = _textPosition + (ComboLevel > 0 ? GetShake(1 + 0.5f * ComboLevel, flash) : default);
    }

    private static Vector2 GetShake(float strength, float share)
    {
        var (reach, speed) = (8 * strength * share, strength * Time.Now);
        return new(reach * MathF.Sin(22 * speed), reach * MathF.Sin(24 * speed));
    }
}
