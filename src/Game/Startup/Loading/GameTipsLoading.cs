using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Advice with a picture, for those who wait: what a new player needs first, then anything.</summary>
public sealed class GameTipsLoading : Column
{
    public enum TypeOfTips { lava, map, bomb, plants, bigBoss, powerUp, guardians, COUNT }

    /// <summary>There are seven plants and seven power-ups to tell about; the eighth is never found.</summary>
    const int plants = 7, powerUps = 7;

    static readonly TypeOfTips[] first =
        [TypeOfTips.map, TypeOfTips.bomb, TypeOfTips.plants, TypeOfTips.lava, TypeOfTips.bigBoss, TypeOfTips.guardians, TypeOfTips.powerUp];

    readonly Diorama image;
    readonly Label titleLable, titleText, bottomText;

    public GameTipsLoading()
    {
        Name = "tip";
        Width = 372;
        Back = Theme.Card;
        Padding = (14, 14, 14, 18);
        Gap = 6;
        Children =
        [
            new Diorama { Height = 158 }.As(out image),
            new Label { Margin = (4, 4, 0, 0), Style = Theme.OnPaper with { Size = 15, Colour = 0x8A6FA8, Weight = Weight.Black } }.As(out titleLable),
            new Label
            {
                Height = 30, Margin = (4, 0), Fits = true, Overflow = Overflow.Run, Style = Theme.OnPaper with { Size = 23, Weight = Weight.Black }
            }.As(out titleText),
            new Label { Height = 70, Margin = (4, 0), Fits = true, Along = Align.Start, Style = Theme.OnPaper with { Size = 17 } }.As(out bottomText),
        ];
        SetTipsScreen();
    }

    [Page] static GameTipsLoading Example() => new();

    public static TypeOfTips currentType { get; private set; } = TypeOfTips.map;

    /// <summary>Which of a kind's tips, 0 to 99.</summary>
    public static int subType { get; private set; }

    /// <param name="finishedGames">Of this player.</param>
    public static void GenereateScreenType(int finishedGames = 0)
    {
        currentType = finishedGames >= 0 && finishedGames < first.Length ? first[finishedGames] : (TypeOfTips)Chance.Range(0, (int)TypeOfTips.COUNT);
        subType = Chance.Range(0, 100);
    }

    public void SetTipsScreen()
    {
        image.Show(currentType);
        titleLable.Key = $"{currentType}Title";
        titleText.Key = $"{currentType}ImgTitle";
        bottomText.Key = TextOf(currentType, subType);
    }

    /// <summary>The key of a tip's text.</summary>
    public static string TextOf(TypeOfTips kind, int number) => kind switch
    {
        TypeOfTips.map => $"{kind}Tooltip{number % 4}",
        TypeOfTips.bomb => $"{kind}Tooltip{number % 2}",
        TypeOfTips.plants => $"Plant{(PlantFactory.PlantType)(number % plants + 1)}Tooltip",
        TypeOfTips.powerUp => $"{(PowerupBox.PowerupType)(number % powerUps + 1)}Tip",
        TypeOfTips.guardians => $"{kind}{number % 5}Text",
        _ => $"{kind}Tooltip",
    };
}
