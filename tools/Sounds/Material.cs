namespace CornerOffice.Sounds;

/// <summary>
/// The material of a struck object: the frequencies of its overtones, as multiples of its pitch, and how much sooner high overtones fade.
/// </summary>
internal sealed record Material(float[] Overtones, float Damping)
{
    public static readonly Material Wood = new([1, 1.59f, 2.14f, 2.65f, 3.5f, 4.3f], 1);
    public static readonly Material Hollow = new([1, 1.47f, 2.09f, 2.56f], 0.7f);
    public static readonly Material Metal = new([1, 2.76f, 5.4f, 8.93f, 13.3f], 0.4f);
    public static readonly Material Sheet = new([1, 1.34f, 1.73f, 2.21f, 2.9f, 3.7f, 4.6f, 6.1f], 0.5f);
    public static readonly Material Glass = new([1, 1.61f, 2.32f, 3.19f, 4.43f], 0.5f);
    public static readonly Material Bell = new([0.5f, 1, 1.2f, 1.5f, 2, 2.67f, 4.07f], 0.6f);
    public static readonly Material Plastic = new([1, 1.83f, 2.71f, 3.9f], 1.4f);
    public static readonly Material String = new([1, 2, 3, 4, 5, 6], 0.8f);
}
