namespace CornerOffice.Moves;

/// <summary>The setting by which players choose where a new move goes, and its check box. Without it, new moves go last.</summary>
public sealed class MoveSettings : Behaviour
{
    private const string PreferenceKey = "Settings__canPlaceMoves";

    [Authored] private CheckBoxWithText? _canPlaceMovesCheckBox;

    public static bool CanPlaceMoves => PlayerPrefs.GetInt(PreferenceKey) > 0;

    protected override void OnBegin()
    {
        if (_canPlaceMovesCheckBox != null) _canPlaceMovesCheckBox.ButtonTickStateChanged += ToggleCanPlaceMoves;
        SetMoveSettings();
    }

    public void SetMoveSettings()
    {
        if (_canPlaceMovesCheckBox != null) _canPlaceMovesCheckBox.InitialiseCheckBoxState(CanPlaceMoves);
    }

    public void ToggleCanPlaceMoves(bool shouldPlaceMoves)
    {
        PlayerPrefs.SetBool(PreferenceKey, shouldPlaceMoves);
        PlayerPrefs.Save();
        SetMoveSettings();
    }
}
