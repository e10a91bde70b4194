namespace Ruckus.Content;

/// <summary>Something to hit: its own tones, each as a multiple of the pitch with a level and the seconds it rings, and the knock of the stick.</summary>
sealed record Body(float Knock, params (float Ratio, float Level, float Seconds)[] Tones)
{
    public static readonly Body
        Wood = new(0.5f, (1, 1, 0.4f), (3.93f, 0.35f, 0.14f), (9.2f, 0.15f, 0.05f)),
        Block = new(0.8f, (1, 1, 0.09f), (1.52f, 0.6f, 0.07f), (2.9f, 0.4f, 0.04f)),
        Bell = new(0.15f, (1, 1, 1.4f), (2.76f, 0.45f, 0.8f), (5.4f, 0.25f, 0.35f), (8.9f, 0.12f, 0.15f)),
        Glass = new(0.1f, (1, 1, 0.7f), (2.32f, 0.5f, 0.45f), (4.25f, 0.35f, 0.25f), (6.63f, 0.25f, 0.12f)),
        ToyPiano = new(0.35f, (1, 1, 0.9f), (2.02f, 0.3f, 0.6f), (5.1f, 0.3f, 0.22f), (8.2f, 0.2f, 0.1f)),
        Pan = new(0.6f, (1, 0.9f, 0.5f), (1.48f, 0.8f, 0.6f), (2.23f, 0.7f, 0.5f), (3.14f, 0.6f, 0.35f), (4.21f, 0.5f, 0.25f), (5.83f, 0.4f, 0.15f)),
        Blade = new(0.3f, (1, 0.5f, 0.3f), (1.72f, 0.8f, 0.45f), (2.41f, 0.8f, 0.4f), (3.66f, 0.6f, 0.3f)),
        Tin = new(0.9f, (1, 1, 0.12f), (1.83f, 0.8f, 0.16f), (2.57f, 0.7f, 0.1f), (4.6f, 0.5f, 0.06f)),
        Skin = new(0.6f, (1, 1, 0.3f), (1.59f, 0.5f, 0.2f), (2.14f, 0.35f, 0.15f), (2.65f, 0.2f, 0.1f));
}
