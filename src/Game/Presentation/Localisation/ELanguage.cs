namespace CornerOffice.Presentation;

/// <summary>The language in which the game starts.</summary>
public enum ELanguage
{
    /// <summary>The language of the player's system.</summary>
    Auto,

    English,
    ChineseSimplified,
}
