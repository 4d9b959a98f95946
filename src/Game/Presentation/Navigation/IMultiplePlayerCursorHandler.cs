namespace CornerOffice.Presentation;

/// <summary>A control that reacts to the cursor of each player. It needs a <see cref="Selectable"/> on the same object.</summary>
public interface IMultiplePlayerCursorHandler
{
    /// <summary>Whether the Use key clicks the control, as the Submit key always does.</summary>
    bool IsClickedWithUse => false;

    /// <summary>Called for every cursor that arrives.</summary>
    void OnSelect(Player player);

    /// <summary>Called when the last cursor moves on to another control, but not when cursors are removed.</summary>
    void OnDeselect(Player player);

    void OnClick(Player player);

    /// <summary>Returns the rectangle that the cursor frames, or null for the control itself.</summary>
    RectTransform? RectToFill();
}
