namespace CornerOffice.LevelBuilder;

/// <summary>The texts of the drawing board, which are in texts/builder.yaml.</summary>
internal static class BuilderTexts
{
    public static string Get(string key) => LocalisationManager.LocaliseKey(key, "Builder");

    /// <summary>
    /// Returns the name that players see for a template, a material or a piece of wall. If it is null, players can't choose the thing.
    /// </summary>
    public static string? CaptionOf(string name) => Texts.TryGet($"Builder Kit/{name}", out var words) ? words : null;

    /// <summary>Asks the player a question, and runs a callback if the answer is yes.</summary>
    public static void Ask(string questionKey, Action yes)
    {
        // The selection is cleared, so that the key that answers doesn't also press the board's last button.
        EventSystem.Selected = null;
        AreYouSurePanel.Instance.SetShowing(Get(questionKey), yes);
    }
}
