using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Every figure, going through all that it can do. Drag to walk round them, turn the wheel to come closer.</summary>
[Page("Figures", IsWindow = true)]
sealed class FiguresPage : Element
{
    readonly Element names;
    Turntables? stage;

    public FiguresPage()
    {
        Dock = Dock.Fill;
        Children =
        [
            new Element { Dock = Dock.Fill, PassesPointer = true }.As(out names),
            new DropDown { Dock = Dock.TopLeft, Width = 220, Options = [.. Figures.Kinds.Select(kind => kind.Kind)], Changed = Show },
        ];
        Dragged = pointer => stage?.Orbit(pointer.Delta.X * 0.3f);
        Scrolled = pointer => stage?.Approach(pointer.Wheel.Y);
        Add(new Curtain { Page = this });
        Show(0);
    }

    void Show(int kind)
    {
        Close();
        var camera = new SceneObject("camera");
        camera.Add(new Camera());
        stage = camera.Add(new Turntables(Figures.Kinds[kind].Models, names));
    }

    void Close()
    {
        if (stage != null)
            stage.Object.DestroyNow();
    }

    /// <summary>Clears the stage when another page is opened.</summary>
    sealed class Curtain : Component
    {
        public required FiguresPage Page { get; init; }

        protected override void Destroyed() => Page.Close();
    }
}
