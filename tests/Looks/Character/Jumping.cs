namespace CornerOffice.Looks;

/// <summary>Shows a hero's jumps. The scene has a wall at x -15, and a platform at x -12 and a height of 2.</summary>
internal sealed class Jumping : Steered
{
    protected override void Steer()
    {
        Place(-6);
        Row("Jumps", 0.08f, () => Puppet.Jump = true);
        Place(-10, way: 1);
        Row("Jumps on the run", 0.08f, () => Puppet.Jump = true);
        Place(-6);
        Let(0.3f, () => Puppet.Jump = true);
        Let(0.05f, () => Puppet.Jump = false);
        Row("Again in the air", 0.08f, () => Puppet.Jump = true);

        Place(-13, way: -1, seconds: 0.1f);
        Let(0.2f, () => Puppet.Jump = true);
        Row("Down a wall", 0.08f, () => Puppet.Jump = false);
        Place(-13, way: -1, seconds: 0.1f);
        Let(0.2f, () => Puppet.Jump = true);
        Let(0.4f, () => Puppet.Jump = false);
        Row("and off it", 0.06f, () => Puppet.Jump = true);

        Place(-12, y: 2);
        Row("Down through a platform", 0.06f, () => Puppet.Down = true);
        Let(0.5f, () => Puppet.Down = false);
        Row("and up", 0.08f, () => Puppet.Jump = true);
    }
}
