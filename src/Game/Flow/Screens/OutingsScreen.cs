namespace CornerOffice.Flow;

/// <summary>
/// The timetable at the Bus Stop. Its lines are <see cref="NextSceneButton"/>s, and the first one is selected at the start.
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
