namespace CornerOffice.Presentation;

/// <summary>
/// Blends the scene from one colour profile to another, when the highest hero reaches a new floor or when other code asks for it.
/// </summary>
public sealed class ColorsController : SingletonBehaviour<ColorsController>
{
    private const float RainHeight = 23;

    /// <summary>The usual speed of a blend, in blends per second.</summary>
    [Authored] private float _timeBlendSpeed = 0.334f;

    /// <summary>The profile that the scene has now, from which the next blend starts.</summary>
    [Authored] private ColorsProfile _baseProfile = null!;

    [Authored] private ColorsProfile? _debugProfile;

    /// <summary>The profiles that can be requested by name.</summary>
    [Authored] private List<ColorsProfile> _allPossibleColorsProfiles = [];

    [Authored] private SpriteRenderer[] _skyTop = [];
    [Authored] private SpriteRenderer[] _skyBottom = [];

    /// <summary>The effect to change. If it is null, the one of the main camera is used.</summary>
    [Authored] private AmbientOcclusion? _ambientOcclusion;

    [Authored] private GameObject _cloudHolder = null!;
    [Authored] private GameObject _stormSystem = null!;
    [Authored] private ParticleSystem _rainParticles = null!;
    [Authored] private Light _cloudUnderLight = null!;
    [Authored] private Light _sunLightAtTop = null!;
    [Authored] private PostProcessVolume? _baseGlobalVolume;

    private ColorsProfile _blendProfile = null!;
    private Material _cloudMaterial = null!;
    private PostProcessVolume _blendGlobalVolume = null!;
    private PostProcessVolume[] _volumesInLevel = [];
    private float _timeBlendAmount;
    private float _runningBlendSpeed;

    /// <summary>
    /// The highest floor that has brought its own profile. Lower floors don't change the profile any more. The first value is below all
    /// floors.
    /// </summary>
    private int _lastTransitionFloorNumber = -100;

    /// <summary>Whether each floor can bring its own profile. False if one profile was chosen for the whole tower.</summary>
    public bool FollowsFloors { get; set; } = true;

    /// <summary>Whether there can be a storm. False below the ground.</summary>
    public bool HasWeather { get; set; } = true;

    public bool Transitioning { get; private set; }

    protected override void OnBegin()
    {
        var camera = Camera.Main == null ? GameObject : Camera.Main.GameObject;
        if (_ambientOcclusion == null) _ambientOcclusion = camera.GetComponent<AmbientOcclusion>();
        if (_baseGlobalVolume == null) _baseGlobalVolume = AddGlobalVolume(camera);
        _blendGlobalVolume = AddGlobalVolume(camera);
        _volumesInLevel = Array.FindAll(Scenes.FindAll<PostProcessVolume>(), volume => !volume.IsGlobal);
        ShareCloudMaterial();
        ShowBaseProfile();
    }

    protected override void OnFrame()
    {
        if (Transitioning) Blend();
        if (!Transitioning && FollowsFloors) FollowHeroFloor();
    }

    /// <summary>Moves the rain, so that it ends on a roof.</summary>
    public void PlaceRain(Vector3 roof) => _rainParticles.Transform.Position = roof + Vector3.Up * RainHeight;

    /// <summary>
    /// Starts a blend to another profile, at the usual speed if none is given. The rain is moved to the floor, if there is one. A blend
    /// that is still running is dropped, and the new blend starts from the profile at which the dropped one began. Does nothing if the
    /// scene has the new profile already, or is just blending from it.
    /// </summary>
    public void StartTransition(FloorHolder? floor, ColorsProfile newProfile, float speed = -1)
    {
        if (newProfile == _baseProfile) return;
        _runningBlendSpeed = speed > 0 ? speed : _timeBlendSpeed;
        _timeBlendAmount = 0;
        _blendProfile = newProfile;
        Transitioning = true;

        SwitchWeather(floor);
        if (newProfile.shouldChangeGlobalShaderVariables && GlobalShaderVariables.HasInstance)
            GlobalShaderVariables.Instance.TransitionToProfile(newProfile.shaderVariableProfileToBlendTo, _runningBlendSpeed);
        if (newProfile.fadeBackgroundBuildings && BackgroundBuildingSprites.HasInstance) BackgroundBuildingSprites.Instance.Fade();
    }

    public bool TryTransitionToColorProfileWithName(string profileName)
    {
        var profile = _allPossibleColorsProfiles.Find(candidate => candidate.Name == profileName);
        if (profile != null) StartTransition(floor: null, profile);
        else Log.Warning($"Unable to transition to ColorsProfile with name {profileName}, "
            + "perhaps it is missing from the available profiles list");
        return profile != null;
    }

    public void TransitionToDebugProfile()
    {
        if (_debugProfile != null) StartTransition(floor: null, _debugProfile);
    }

    private static PostProcessVolume AddGlobalVolume(GameObject holder)
    {
        var volume = holder.AddComponent<PostProcessVolume>();
        volume.Weight = 0;
        return volume;
    }

    private void ShareCloudMaterial()
    {
        var clouds = _cloudHolder.GetComponentsInChildren<Renderer>(includeInactive: true);
        _cloudMaterial = new(clouds.Length > 0 ? clouds[0].SharedMaterial : Material.Default);
        foreach (var cloud in clouds) cloud.SharedMaterial = _cloudMaterial;
    }

    /// <summary>Applies the first profile at once, so that scenes don't need to repeat its values.</summary>
    private void ShowBaseProfile()
    {
        if (Transitioning) return;
        _blendProfile = _baseProfile;
        SwitchWeather(floor: null);
        Apply(amount: 1);
        if (_baseProfile.shouldChangeGlobalShaderVariables && GlobalShaderVariables.HasInstance)
            GlobalShaderVariables.Instance.Show(_baseProfile.shaderVariableProfileToBlendTo);
    }

    private void SwitchWeather(FloorHolder? floor)
    {
        var isStormy = HasWeather && _blendProfile.activateStorm;
        _stormSystem.SetActive(isStormy);
        if (!isStormy)
        {
            _rainParticles.Stop();
            return;
        }
        if (floor != null) PlaceRain(floor.Transform.Position);
        _rainParticles.Play();
    }

    private void Blend()
    {
        _timeBlendAmount = MathF.Min(1, _timeBlendAmount + Time.Delta * _runningBlendSpeed);
        Apply(_timeBlendAmount);
        if (_timeBlendAmount < 1) return;
        _baseProfile = _blendProfile;
        Transitioning = false;
    }

    private void Apply(float amount)
    {
        var (from, to) = (_baseProfile, _blendProfile);
        ColorsProfile.AssignSkyColors(from, to, amount, _skyTop, _skyBottom);
        if (_ambientOcclusion != null) ColorsProfile.AssignAmbientOcclusion(from, to, amount, _ambientOcclusion);
        ColorsProfile.AssignLightingAndFog(from, to, amount);
        ColorsProfile.AssignCloudMaterial(from, to, amount, _cloudMaterial);
        ColorsProfile.AssignCloudUnderLight(from, to, amount, _cloudUnderLight);
        ColorsProfile.AssignSunLightColors(from, to, amount, _sunLightAtTop);
        WeighPostProcessing(amount);
    }

    /// <summary>Sets the weights of both profiles' post-processing. The level's own post-processing gets the rest.</summary>
    private void WeighPostProcessing(float amount)
    {
        var baseWeight = Weigh(_baseGlobalVolume!, _baseProfile, 1 - amount);
        var blendWeight = Weigh(_blendGlobalVolume, _blendProfile, amount);
        if (!_baseProfile.overridePostProcessing && !_blendProfile.overridePostProcessing) return;
        foreach (var volume in _volumesInLevel)
            if (volume != null) volume.Weight = 1 - baseWeight - blendWeight;
    }

    private static float Weigh(PostProcessVolume volume, ColorsProfile look, float share)
    {
        if (look.overridePostProcessing) volume.Profile = look.overridePostProcessingProfile;
        return volume.Weight = look.overridePostProcessing ? share : 0;
    }

    private void FollowHeroFloor()
    {
        if (!UnitManager.HasInstance || !LevelGenerator.HasInstance || UnitManager.Instance.GetHighestHero() is not { } hero) return;
        var floor = LevelGenerator.Instance.GetFloor(hero.Floor);
        if (floor == null || floor.FloorNumber <= _lastTransitionFloorNumber) return;
        var profile = floor.FloorInfo?.ColorProfile;
        if (profile == null || profile == _baseProfile) return;

        _lastTransitionFloorNumber = floor.FloorNumber;
        Log.Info($"Transition to floor color profile {profile.Name}");
        StartTransition(floor, profile);
    }
}
