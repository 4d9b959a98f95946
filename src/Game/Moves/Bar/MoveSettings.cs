namespace CornerOffice.Moves;

/// <summary>
/// The setting that lets players choose the place of a new move in their row of moves. If it is off, a new move is added at the end.
/// </summary>
public static class MoveSettings
{
    public static bool CanPlaceMoves => Setting.IsTicked;

    private static PlayerSetting Setting => ScriptableEnum.GetValue<PlayerSetting>("Placement");

    public static void ToggleCanPlaceMoves(bool shouldPlaceMoves) => Setting.IsTicked = shouldPlaceMoves;
}
