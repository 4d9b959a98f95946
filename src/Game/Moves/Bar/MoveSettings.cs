namespace CornerOffice.Moves;

/// <summary>The setting by which players choose where a new move goes. Without it, new moves go last.</summary>
public static class MoveSettings
{
    public static bool CanPlaceMoves => Setting.IsTicked;

    private static PlayerSetting Setting => ScriptableEnum.GetValue<PlayerSetting>("Placement");

    public static void ToggleCanPlaceMoves(bool shouldPlaceMoves) => Setting.IsTicked = shouldPlaceMoves;
}
