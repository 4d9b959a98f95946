namespace CornerOffice.Presentation;

/// <summary>Starts its animator's clip at a random point, so that copies don't move in step.</summary>
public sealed class AlterAnimationCycle : Behaviour
{
    protected override void OnBegin()
    {
        var animator = RequireComponent<Animator>();
        var offset = Random.Value;
        animator.SetFloat("Offset", offset);
        animator.Seek(offset);
    }
}
