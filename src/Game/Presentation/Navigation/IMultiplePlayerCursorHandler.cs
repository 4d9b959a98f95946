namespace CornerOffice.Presentation;

/// <summary>A control that answers to each player's cursor. It stands beside a <see cref="Selectable"/>.</summary>
public interface IMultiplePlayerCursorHandler
{
    /// <summary>The key that has led up the tower clicks it as well.</summary>
    bool IsClickedWithUse => false;

    /// <summary>Sent for every cursor that arrives.</summary>
    void OnSelect(Player player);

    /// <summary>Sent when the last cursor leaves.</summary>
    void OnDeselect(Player player);

    void OnClick(Player player);

    /// <summary>What the cursor frames; null for the control itself.</summary>
    RectTransform? RectToFill();
}
