/*
 * Plays one sound bank per method, and callers who go through the static property needn't check
 * whether the scene has a holder.
 */
namespace CornerOffice.Presentation;

/// <summary>The sounds that menus share.</summary>
public sealed class UISoundHolder : SingletonBehaviour<UISoundHolder>
{
    /// <summary>
    /// Shared by all scenes without a holder. No banks are assigned to it here, so its fields keep
    /// their null defaults.
    /// </summary>
    private static readonly UISoundHolder _silent = CreateDetached<UISoundHolder>();

    [Authored] private EffectSoundBank? _selectionSound;
    [Authored] private EffectSoundBank? _uiNavigateSound;
    [Authored] private EffectSoundBank? _uiPromotionListAppearSound;
    [Authored] private EffectSoundBank? _uiPassiveListAppearSound;
    [Authored] private EffectSoundBank? _uiFailSound;

    /// <summary>The sounds of the scene. If it has none, the returned object plays nothing.</summary>
    public static UISoundHolder Current => HasInstance ? Instance : _silent;

    /// <summary>
    /// The bank may be null, so Play must accept null here and in the methods below.
    /// </summary>
    public void PlayUISelectionSound() => _selectionSound.Play();
    public void PlayNavigateSound() => _uiNavigateSound.Play();
    public void PlayUIAppearSound() => _uiPromotionListAppearSound.Play();
    public void PlayPassiveAppearSound() => _uiPassiveListAppearSound.Play();
    public void PlayUIFailSound() => _uiFailSound.Play();
}
