using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A hero outside of a match: stands, flies, cheers or sulks where he is told to.</summary>
sealed class Toy : Component
{
    const float gliderSize = 0.72f, barHeight = 1.5f;

    Animator? hero;
    SceneObject? glider;
    int gliderSkin;

    /// <summary>Where he is, asked in each step; so he can hold on to something that moves.</summary>
    public Func<Vector3>? Place { get; set; }

    /// <summary>Degrees; 180 looks at who looks at the town.</summary>
    public float Heading { get; set; } = 178;
    public float Size { get; set; } = 1;
    public bool CastsShadow { get; init; } = true;
    public string Figure { get; private set; } = "";
    public bool IsFlying => glider is not null;

    /// <summary>Else the glider flies empty.</summary>
    public bool IsThere { get => hero!.Object.IsActive; set => hero!.Object.SetActive(value); }

    /// <summary>What is seen of him.</summary>
    public Figure Hero => hero!.Object.Transform.Children.Select(child => child.Object.Get<Figure>()).OfType<Figure>().First();

    public static Toy Add(SceneObject to, string figure, Vector3 place, bool castsShadow = true)
    {
        var toy = to.Child(figure, place).Add(new Toy { CastsShadow = castsShadow });
        toy.Wear(figure);
        return toy;
    }

    /// <summary>Becomes another hero, or the same one in another skin.</summary>
    public void Wear(string figure, bool withPuff = false)
    {
        if (figure == Figure)
            return;
        Figure = figure;
        if (hero != null)
            hero.Object.DestroyNow();
        hero = Object.Acting(figure);
        Quieten(hero.Object);
        if (IsFlying)
            hero.Machine = Postures.Hanging(Figures.Get(figure));
        if (withPuff)
            Puff();
    }

    public void Do(string trigger) => hero?.Trigger(trigger);

    public void Stand() => hero!.Machine = Figures.Get(Figure).Machine;
    public void Sulk() => hero!.Machine = Postures.Sulking(Figures.Get(Figure));

    /// <summary>Hangs from this glider from now on.</summary>
    public void Fly(int skin)
    {
        if (IsFlying && skin == gliderSkin)
            return;
        glider?.Destroy();
        gliderSkin = skin;
        glider = Object.Prop($"glider_skin_{skin}", new(0, barHeight * (1 - gliderSize) + 0.12f, -0.3f), gliderSize);
        glider.Add(new Animator { Machine = Figures.Get($"glider_skin_{skin}").Machine }).Set("fly", true);
        Quieten(glider);
        hero!.Machine = Postures.Hanging(Figures.Get(Figure));
    }

    public void Land()
    {
        glider?.Destroy();
        glider = null;
        Stand();
        Do("touchdown");
        Puff();
    }

    void Puff() => Object.Child("puff", new(0, 0.5f, 0)).Add(new Particles
    {
        Form = ParticleForm.Puff, Burst = 12, Duration = 0.1f, Life = 0.5f, Size = 0.55f, Grows = 1.5f, Colour = 0xFFF8EA, Opacity = 0.8f,
        Room = new(0.35f, 0.5f, 0.35f), Way = new(0, 0.5f, 0), Outward = 1.6f,
    }).Object.Destroy(1);

    void Quieten(SceneObject one)
    {
        foreach (var child in one.Transform.Children)
            Quieten(child.Object);
        if (one.Get<Figure>() is { } figure)
            figure.CastsShadow = CastsShadow;
    }

    protected override void Started()
    {
        Transform.Rotation = Turn.Heading(Heading);
        Step();
    }

    protected override void Step()
    {
        if (Place is { } place)
            Transform.Position = place();
        Transform.LocalScale = new(Size);
        Transform.Rotation = Turn.Closer(Transform.Rotation, Turn.Heading(Heading), 8);
    }
}
