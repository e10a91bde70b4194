using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>The town square with all that lies over it.</summary>
class HubPicture : PictureMeasure
{
    /// <summary>The button that leads to the page; none for the main screen.</summary>
    protected virtual string? Page => null;

    protected override string Load()
    {
        Match.Register(new([]));
        Title.Register();
        Scenes.Load(Title.Name);
        World.Run(1);
        if (Page is { } page)
            new Script().Click(page).Wait(2).Finish();
        return $"the hub{(Page is null ? "" : $", {Page}")}";
    }
}

sealed class HubTownPicture : HubPicture
{
    protected override string Page => "town";
}

sealed class HubHeroesPicture : HubPicture
{
    protected override string Page => "heroes";
}

/// <summary>The team on the stage after a match that was won.</summary>
sealed class OutcomePicture : PictureMeasure
{
    protected override string Load()
    {
        Match.Register(new([]));
        Title.Register();
        Scenes.Load(Title.Name);
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        LocalMatch.FillWithBots();
        GameOverTransitionScreen.Show(isWon: true);
        World.Run(3);
        return "the team on the stage";
    }
}

/// <summary>Six cards in front of the square, one of them turning.</summary>
sealed class HubBoxPicture : PictureMeasure
{
    protected override string Load()
    {
        Match.Register(new([]));
        Title.Register();
        Scenes.Load(Title.Name);
        World.Run(1);
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        BoxOpenPanel.Open(Documents.BuiltIn("testItems.json"), CardsParamsCalculator.DeckType.freeDeck);
        new Script().Click("box").Wait(2.2f).Click("box").Wait(0.5f).Finish();
        return "a box of six cards";
    }
}
