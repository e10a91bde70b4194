using Ruckus.Content;
using Ruckus.Engine;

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
