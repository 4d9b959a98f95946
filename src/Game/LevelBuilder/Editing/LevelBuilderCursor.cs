namespace CornerOffice.LevelBuilder;

/// <summary>Shows where something would be drawn or placed, and whether that is allowed.</summary>
public sealed class LevelBuilderCursor : Behaviour
{
    public enum ELevelBuilderCursorState
    {
        Hidden,
        Default,
        Valid,
        Invalid,
    }

    public GameObject DefaultCursorObject = null!;
    public GameObject ValidCursorObject = null!;
    public GameObject InvalidCursorObject = null!;

    public ELevelBuilderCursorState CurrentCursorState { get; private set; }

    /// <summary>
    /// Shows the object for a state. <paramref name="forceState"/> is ignored: nothing happens if the cursor already has that state.
    /// </summary>
    public void SetCursorState(ELevelBuilderCursorState stateToSet, bool forceState = false)
    {
        if (stateToSet == CurrentCursorState) return;
        CurrentCursorState = stateToSet;
        if (!Enum.IsDefined(stateToSet)) return;
        DefaultCursorObject.SetActive(stateToSet == ELevelBuilderCursorState.Default);
        ValidCursorObject.SetActive(stateToSet == ELevelBuilderCursorState.Valid);
        InvalidCursorObject.SetActive(stateToSet == ELevelBuilderCursorState.Invalid);
    }

    public void SetCursorXScale(float newXScale)
    {
        DefaultCursorObject.Transform.SetScaleX(newXScale);
        ValidCursorObject.Transform.SetScaleX(newXScale);
        InvalidCursorObject.Transform.SetScaleX(newXScale);
    }
}
