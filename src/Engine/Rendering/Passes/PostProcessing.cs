/*
 * Starts from a profile's default values and moves them toward each active volume's profile in
 * turn, by that volume's weight at the camera.
 */
namespace CornerOffice.Engine;

/// <summary>The current post-processing values, blended from the profiles of all volumes that affect the main camera.</summary>
internal struct PostProcessing
{
    /// <summary>
    /// With no volume in effect these defaults are the result, so bloom is still 0.6.
    /// </summary>
    private static readonly PostProcessProfile _plain = new();

    public float Exposure, Bloom, Vignette, Contrast, Saturation;
    public Color Tint;

    public static PostProcessing Blend()
    {
        var look = Of(_plain);
        // Order matters, as later volumes act on the earlier result: from exposure 1, profiles of
        // 2 and then 4 at weight 0.5 give 1.5, then 2.75; reversed, 2.25.
        foreach (var volume in PostProcessVolume.Active)
            if (volume.Profile != null && volume.Profile is { } profile) look = look.Toward(Of(profile), volume.WeightAtCamera());
        return look;
    }

    private static PostProcessing Of(PostProcessProfile profile) => new()
    {
        Exposure = profile.exposure,
        Bloom = profile.bloom,
        Vignette = profile.vignette,
        Contrast = profile.contrast,
        Saturation = profile.saturation,
        Tint = profile.tint,
    };

    /// <summary>
    /// A field missing here or in Of would end up as zero.
    /// </summary>
    private readonly PostProcessing Toward(in PostProcessing other, float weight) => new()
    {
        Exposure = Mathf.Lerp(Exposure, other.Exposure, weight),
        Bloom = Mathf.Lerp(Bloom, other.Bloom, weight),
        Vignette = Mathf.Lerp(Vignette, other.Vignette, weight),
        Contrast = Mathf.Lerp(Contrast, other.Contrast, weight),
        Saturation = Mathf.Lerp(Saturation, other.Saturation, weight),
        Tint = Color.Lerp(Tint, other.Tint, weight),
    };
}
