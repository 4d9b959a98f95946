/*
 * Holds one look of the scene as plain data and mixes two such looks into the scene.
 * ColorsController calls the static methods one after the other with the same two profiles and the
 * same amount, on each frame of a blend, and once with amount 1 to show the first profile. Amount
 * 0 gives the values of the first profile, and 1 those of the second. The methods keep no state
 * and write straight to their targets. Post-processing, storm, building fade and shader variables
 * aren't mixed here: ColorsController reads those fields itself.
 */
namespace CornerOffice.Presentation;

/// <summary>The light, fog, sky and weather of a scene. The static methods apply a mix of two profiles to one part of the scene.</summary>
public sealed class ColorsProfile : DataAsset
{
    public Color ambientLight = Color.Grey;
    public Color fogColor = Color.Grey;

    /// <summary>
    /// The distance from the camera at which the fog hides everything, while the camera is at its usual distance from the scene.
    /// </summary>
    public float fogMaxDistance = 18;

    public float ambientOcclusionIntensity = 0.2f;
    public float ambientOcclusionExponent = 5;
    public float ambientOcclusionBias = 0.15f;
    public float ambientOcclusionOffset = 0.19f;
    public float ambientOcclusionBleed = 4;
    public Color skyColorTop = Color.White;
    public Color skyColorBottom = Color.White;

    /// <summary>Whether the profile replaces the level's own post-processing.</summary>
    public bool overridePostProcessing;

    /// <summary>
    /// Read only while overridePostProcessing is true, when ColorsController puts it into a global
    /// volume and weighs that volume by the blend.
    /// </summary>
    public PostProcessProfile? overridePostProcessingProfile;
    public Color cloudColorAlbedo = Color.White;
    public Color cloudColorEmissive = Color.Black;
    public Color cloudUnderLight = Color.White;

    /// <summary>The colour of the sunlight on the roof.</summary>
    public Color sunLightColor = Color.White;

    /// <summary>
    /// Takes effect at the start of a blend instead of gradually, and only while
    /// ColorsController.HasWeather is true.
    /// </summary>
    public bool activateStorm;
    /// <summary>
    /// Read only when a transition starts, so it does nothing for the profile that the scene begins
    /// with.
    /// </summary>
    public bool fadeBackgroundBuildings;
    public bool shouldChangeGlobalShaderVariables;
    /// <summary>
    /// Used only if shouldChangeGlobalShaderVariables is true. GlobalShaderVariables blends to it
    /// in its own routine, starting from its current values and not from those of the previous
    /// colour profile.
    /// </summary>
    public GlobalShaderVariableProfile shaderVariableProfileToBlendTo = new();

    public static void AssignSkyColors(ColorsProfile from, ColorsProfile to, float amount, SpriteRenderer[] top, SpriteRenderer[] bottom)
    {
        foreach (var sprite in top) sprite.Color = Color.Lerp(from.skyColorTop, to.skyColorTop, amount);
        foreach (var sprite in bottom) sprite.Color = Color.Lerp(from.skyColorBottom, to.skyColorBottom, amount);
    }

    public static void AssignAmbientOcclusion(ColorsProfile from, ColorsProfile to, float amount, AmbientOcclusion occlusion)
    {
        occlusion.Bias = Mathf.Lerp(from.ambientOcclusionBias, to.ambientOcclusionBias, amount);
        occlusion.Offset = Mathf.Lerp(from.ambientOcclusionOffset, to.ambientOcclusionOffset, amount);
        occlusion.Intensity = Mathf.Lerp(from.ambientOcclusionIntensity, to.ambientOcclusionIntensity, amount);
        occlusion.Exponent = Mathf.Lerp(from.ambientOcclusionExponent, to.ambientOcclusionExponent, amount);
        occlusion.BleedingIntensity = Mathf.Lerp(from.ambientOcclusionBleed, to.ambientOcclusionBleed, amount);
    }

    /// <summary>
    /// Writes to settings that the whole scene shares. If fogMaxDistance goes from 18 to 30, an
    /// amount of 0.25 puts the end of the fog at 21.
    /// </summary>
    public static void AssignLightingAndFog(ColorsProfile from, ColorsProfile to, float amount)
    {
        RenderSettings.AmbientLight = Color.Lerp(from.ambientLight, to.ambientLight, amount);
        RenderSettings.FogColor = Color.Lerp(from.fogColor, to.fogColor, amount);
        RenderSettings.FogEnd = Mathf.Lerp(from.fogMaxDistance, to.fogMaxDistance, amount);
    }

    /// <summary>
    /// ColorsController passes the one material that it has given to all cloud renderers, so a
    /// single call recolours them together.
    /// </summary>
    public static void AssignCloudMaterial(ColorsProfile from, ColorsProfile to, float amount, Material material)
    {
        material.SetColor("_Albedo", Color.Lerp(from.cloudColorAlbedo, to.cloudColorAlbedo, amount));
        material.SetColor("_Emission", Color.Lerp(from.cloudColorEmissive, to.cloudColorEmissive, amount));
    }

    public static void AssignCloudUnderLight(ColorsProfile from, ColorsProfile to, float amount, Light light) =>
        light.Color = Color.Lerp(from.cloudUnderLight, to.cloudUnderLight, amount);

    public static void AssignSunLightColors(ColorsProfile from, ColorsProfile to, float amount, Light light) =>
        light.Color = Color.Lerp(from.sunLightColor, to.sunLightColor, amount);

    protected override IEnumerable<string> FindFaults()
    {
        if (overridePostProcessing && overridePostProcessingProfile == null)
            yield return $"{Name} overrides post-processing with no profile";
    }
}
