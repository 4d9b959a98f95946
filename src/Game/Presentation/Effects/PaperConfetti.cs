namespace CornerOffice.Presentation;

/// <summary>A burst of paper scraps on a canvas, in real time.</summary>
public sealed class PaperConfetti : UIComponent
{
    private const float Gravity = 1500;
    private const float Drag = 2.5f;

    /// <summary>The inactive image of which every scrap is a copy.</summary>
    [Authored] private Image _scrap = null!;

    [Authored] private Color[] _colors = [];

    /// <summary>The number of scraps in a burst.</summary>
    [Authored] private int _count = 36;

    /// <summary>The speed of the scraps at the start, in canvas units per second. It varies from scrap to scrap.</summary>
    [Authored] private float _speed = 1100;

    /// <summary>The life time of a scrap, in seconds.</summary>
    [Authored] private float _seconds = 1.3f;

    public void Play()
    {
        for (var i = 0; i < _count; i++) StartRoutine(Fly(Instantiate(_scrap, Transform), _colors[i % _colors.Length]));
    }

    private IEnumerator Fly(Image scrap, Color color)
    {
        var velocity = (Random.InsideUnitCircle + Vector2.Up * 0.5f) * _speed;
        var spin = Random.Range(-700f, 700f);
        scrap.GameObject.SetActive(true);
        for (var age = 0f; age < _seconds; age += Time.RealDelta)
        {
            velocity += (Vector2.Down * Gravity - velocity * Drag) * Time.RealDelta;
            scrap.RectTransform.AnchoredPosition += velocity * Time.RealDelta;
            scrap.Transform.LocalRotation = Quaternion.Euler(0, 0, spin * age);
            scrap.Color = color.WithAlpha(Mathf.Clamp01(4 * (1 - age / _seconds)));
            yield return null;
        }
        Destroy(scrap.GameObject);
    }
}
