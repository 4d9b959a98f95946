namespace CornerOffice.Moves;

/// <summary>The setting for choosing where a new move goes. Without it, a new move is the last one.</summary>
public static class MoveSettings
{
    public static bool CanPlaceMoves => Setting.IsTicked;

    private static PlayerSetting Setting => ScriptableEnum.GetValue<PlayerSetting>("Placement");

    public static void ToggleCanPlaceMoves(bool shouldPlaceMoves) => Setting.IsTicked = shouldPlaceMoves;
}
