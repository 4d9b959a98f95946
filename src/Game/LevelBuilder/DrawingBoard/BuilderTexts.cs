namespace CornerOffice.LevelBuilder;

/// <summary>The drawing board's words, in texts/builder.yaml.</summary>
internal static class BuilderTexts
{
    public static string Get(string key) => LocalisationManager.LocaliseKey(key, "Builder");

    /// <summary>What players call a template, a material or a piece of wall. One without a caption is not offered to them.</summary>
    public static string? CaptionOf(string name) => Texts.TryGet($"Builder Kit/{name}", out var words) ? words : null;

    /// <summary>Does something once the player has said yes.</summary>
    public static void Ask(string questionKey, Action yes)
    {
        // The board itself has no players' cursors, and its last button must not hear the answer.
        EventSystem.Selected = null;
        Action dismiss = PlayerUIController.DeleteAllPlayerCursors;
        AreYouSurePanel.Instance.SetShowing(Get(questionKey), dismiss + yes, dismiss);
    }
}
