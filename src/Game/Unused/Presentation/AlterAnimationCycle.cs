namespace CornerOffice.Presentation;

/// <summary>Starts its animator's clip somewhere in the middle, so that copies do not move in step.</summary>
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
