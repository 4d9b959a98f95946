namespace CornerOffice.Port;

/// <summary>Tells the texts of the phone edition whether the game is in Chinese.</summary>
public sealed class CommonConst : Singleton2<CommonConst>
{
    public bool isChinesization => Texts.Language == nameof(ELanguage.ChineseSimplified);
}
