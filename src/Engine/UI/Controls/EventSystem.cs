namespace CornerOffice.Engine;

/// <summary>What is selected and what the pointer is on, and who hears of it.</summary>
public static class EventSystem
{
    /// <summary>Selected again when a direction is pressed while nothing is.</summary>
    [PerRun] public static GameObject? FirstSelected;

    /// <summary>The selection; setting it tells the old and the new one.</summary>
    public static GameObject? Selected { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>What lies under the pointer, or null.</summary>
    public static GameObject? Hovered => throw new NotImplementedException();

    /// <summary>Whether the player is writing into a text field, so that keys mean letters.</summary>
    public static bool IsTyping => throw new NotImplementedException();
}
