/*
 * Shows the model at the value of a spring that runs on unscaled time, while a press of P raises
 * the animator's level and pushes the spring.
 */
namespace CornerOffice.Presentation;

/// <summary>A model tower that grows by a level whenever P is pressed.</summary>
public sealed class OfficeTowerGrowth : Behaviour
{
    private const float Swell = 1.1f;

    [Authored] private ParticleSystem _buildParticles = null!;
    [Authored] private Transform _towerModel = null!;

    private readonly Spring3 _scaleSpring = new(frequency: 20, damping: 0.4f, useUnscaledTime: true);
    private Animator _anim = null!;
    private int _towerLvl;

    protected override void OnBegin()
    {
        _anim = RequireComponent<Animator>();
        _towerModel.LocalScale = _scaleSpring.CurrentValue = _scaleSpring.Target = Vector3.One;
    }

    protected override void OnFrame()
    {
        _towerModel.LocalScale = _scaleSpring.Update();
        if (!Input.WasPressed(Key.P)) return;
        _anim.SetInteger("TowerLvl", ++_towerLvl);
        // Only the current value changes. The target stays at 1, so the model jumps to 1.1 and
        // springs back.
        _scaleSpring.CurrentValue = Vector3.One * Swell;
        _buildParticles.Play();
    }
}
