using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Thousands of copies of one thing in a ball.</summary>
public sealed class testGPUInstancing : Component
{
    public Template? template;
    public int instances = 5000;
    public float radius = 50;

    protected override void Started()
    {
        for (var made = 0; made < instances && template is not null; made++)
        {
            var copy = template.Make(Chance.InSphere() * radius);
            copy.SetActive(true);
            copy.Transform.SetParent(Transform);
        }
    }
}

/// <summary>Lets the graphics chip draw many copies as one, or each for itself.</summary>
public sealed class testGPUButton : Component
{
    public Func<IEnumerable<Figure>> materials = () => [];
    public Label? buttonText;

    public bool instancing { get; private set; }

    public void ChangeGPUInstancing()
    {
        instancing = !instancing;
        foreach (var figure in materials())
            figure.IsStill = instancing;
        if (buttonText is not null)
            buttonText.Text = $"GPU Instancing is {(instancing ? "ON" : "OFF")}";
    }
}
