namespace CornerOffice.Flow;

/// <summary>
/// A screen with <see cref="NextSceneButton"/>s, such as the timetable at the Bus Stop. The first button is selected at the start.
/// </summary>
public sealed class OutingsScreen : Behaviour
{
    protected override void OnBegin()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0.2f, null);
        PlayerUIController.AllPlayersFocusFirstIn(this);
        PlayerUIController.HoldBackPresses(Stake.Page);
    }

    protected override void OnDestroy() => PlayerUIController.DeleteAllPlayerCursors();
}
