using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>For tests that begin with the first window.</summary>
public abstract class Starting : InWorld
{
    protected Starting()
    {
        Documents.Add();
        Localization.Open();
        LoginManager.firstLogin = true;
        Scenes.Register("a city", () => { });
        Scenes.Register(GameVars.SCENE_GAME, () => { });
    }

    /// <param name="pace">Real milliseconds for a step: services take their time, silence needn't.</param>
    protected static void Enter(Func<Task<Uri?>> services, int pace)
    {
        Start.Register(services);
        GameVars.SCENE_PREGAME = "a city";
        Scenes.Load(Start.Name);
        Wait(() => ClientNetworkManagerNew.Instance is { HasArrived: true }, pace);
        Assert.Equal("a city", Scenes.Current);
    }

    protected static void Wait(Func<bool> holds, int pace = 33)
    {
        for (var end = DateTime.UtcNow.AddMinutes(3); !holds(); Thread.Sleep(pace))
        {
            Assert.True(DateTime.UtcNow < end, $"Still at stage {LoadingScreenController.currentStage}.");
            World.Turn();
        }
    }

    /// <summary>New services, with accounts of their own.</summary>
    protected static void WithServices(Action<Func<Task<Uri?>>> play)
    {
        var before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-{Guid.NewGuid():N}");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            var port = LocalServicesTests.FreePort();
            play(() => Task.Run(() => LocalServices.Find(port, 30, "--lobby-port", $"{RoomStarter.AnyPort()}")));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            Remove(folder);
        }
    }

    /// <summary>The services believe no match that took no time. So his last one lies back as long as this one took.</summary>
    protected static void HavePlayed(TimeSpan time) => Change(account => account.LastPlayed -= time);

    protected static int HeldByServices() => Change(account => account[Currency.Soft]);

    static T Change<T>(Func<Account, T> change) => Task.Run(async () =>
    {
        var file = Directory.GetFiles(Environment.GetEnvironmentVariable("XDG_DATA_HOME")!, "services.db", SearchOption.AllDirectories).Single();
        await using var store = await Store.Open(file);
        return await store.Change(AccountUserLoginData.Instance.playerID, change);
    }).Result;

    /// <summary>The services go on until they notice that nobody needs them, and may be writing.</summary>
    internal static void Remove(string folder)
    {
        for (var tries = 0; Directory.Exists(folder) && tries < 5; tries++)
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
    }
}
