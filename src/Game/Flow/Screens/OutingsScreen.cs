namespace CornerOffice.Flow;

/// <summary>The Bus Stop's timetable. Its lines are <see cref="NextSceneButton"/>s; the first is the one under the cursors.</summary>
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
