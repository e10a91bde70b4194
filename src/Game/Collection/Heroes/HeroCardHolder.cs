using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero in one of his dresses. Whatever isn't owned can be tried on all the same, and says so by its lock.</summary>
public sealed class HeroCardHolder : Button
{
    readonly Image lockImage;

    public HeroCardHolder(GameVars.TypeOfHero hero, int skin, bool isOwned, Action<int> tried)
    {
        SkinID = skin;
        Name = $"skin {skin}";
        Size = new(76);
        Back = Tones.Frame;
        Clicked = () => tried(skin);
        Children =
        [
            new Image(Pictures.Find($"face_{hero}_skin_{skin}")) { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true },
            new Image(Icons.Lock) { Dock = Dock.BottomRight, Position = new(-6, 6), Size = new(22), PassesPointer = true }.As(out lockImage),
        ];
        lockImage.SetActive(!isOwned);
        this.Explained(skin == 0 ? $"hero_{hero}" : $"{hero}Skin{skin}");
    }

    public int SkinID { get; }
    public void SetSelected(bool selected) => Back = selected ? Tones.Chosen : Tones.Frame;
}
