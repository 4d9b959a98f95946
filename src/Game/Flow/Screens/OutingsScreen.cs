namespace CornerOffice.Flow;

/// <summary>
/// A screen with <see cref="NextSceneButton"/>s, such as the timetable of the bus in town. The first button is selected at the start.
/// </summary>
public sealed class OutingsScreen : Behaviour
{
    protected override void OnBegin()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0.2f, null);
        PlayerUIController.AllPlayersFocusFirstIn(this);
    }

    protected override void OnDestroy() => PlayerUIController.DeleteAllPlayerCursors(this);
}
