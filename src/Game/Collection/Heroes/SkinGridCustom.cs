using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero's dresses in a row that passes by, with one of them in the middle. A press on another one brings it there, picture by picture.</summary>
public sealed class SkinGridCustom : Element
{
    const float _gridWidthSize = 398, slides = 0.3f, far = 0.72f;

    readonly Element _grid = new() { Dock = Dock.Centre, Size = new(_gridWidthSize) };
    int currentSkin, wanted;
    bool inAnimation;
    Movement? way;

    public SkinGridCustom()
    {
        (Size, Clips) = (new(2.5f * _gridWidthSize, _gridWidthSize + 20), true);
        Children =
        [
            _grid,
            new Button { Name = "dress before", Icon = Icons.Left, Dock = Dock.Left, Style = Theme.Quiet, Size = new(54, 72), Clicked = () => OnSkinClick(currentSkin - 1) },
            new Button { Name = "next dress", Icon = Icons.Right, Dock = Dock.Right, Style = Theme.Quiet, Size = new(54, 72), Clicked = () => OnSkinClick(currentSkin + 1) },
        ];
    }

    [Page("Dresses in a row")]
    static SkinGridCustom Example()
    {
        var row = new SkinGridCustom();
        row.SetHeroSkins(GameVars.TypeOfHero.grandma, [0, 1, 2, 3]);
        return row;
    }

    public void SetHeroSkins(GameVars.TypeOfHero hero, int[] skins)
    {
        way?.Stop();
        (currentSkin, wanted, inAnimation, _grid.Position) = (0, 0, false, default);
        _grid.Children =
        [
            .. skins.Index().Select(skin => new Image(Pictures.Find($"big_{hero}_skin_{skin.Item}"))
            {
                Name = $"dress {skin.Item}", Dock = Dock.Centre, Size = new(_gridWidthSize), Position = new(skin.Index * _gridWidthSize, 0),
                CatchesPointer = true, Scale = new(skin.Index == 0 ? 1 : far), Clicked = () => OnSkinClick(skin.Index),
            }),
        ];
    }

    /// <param name="skin">Its place in the row.</param>
    public void OnSkinClick(int skin)
    {
        wanted = Math.Clamp(skin, 0, Math.Max(0, _grid.Children.Count - 1));
        if (!inAnimation)
            Move();
    }

    void Move()
    {
        inAnimation = currentSkin != wanted;
        if (!inAnimation)
            return;
        _grid.Children[currentSkin].ScaleTo(far, slides);
        currentSkin += Math.Sign(wanted - currentSkin);
        _grid.Children[currentSkin].ScaleTo(1, slides);
        way = _grid.MoveTo(new(-currentSkin * _gridWidthSize, 0), slides, done: Move);
    }
}
