using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the game can ask of the machine that it runs on. None of it begins by itself.</summary>
static class DeviceTrials
{
    public static void Build()
    {
        if (GameVars.BASE_URL == "" && BackendTrials.Server != "")
            GameVars.BASE_URL = BackendTrials.Server.TrimEnd('/') + "/";
        var panel = new TrialPanel("device") { Back = BackendTrials.Wall };
        panel.Put(new MessageBox());
        if (NotificationConsole.instance is null)
            panel.Add(new NotificationConsole());
        var account = AccountUserLoginData.Instance;
        var progress = panel.Put(new Label { Name = "progress", Dock = Dock.Centre, Position = new(-120, -120), Style = Theme.Heading });
        var sets = progress.Add(new BundleExtractor { progressText = panel.Put(new Label { Dock = Dock.Centre, Position = new(-120, -160), Style = Theme.Body }) });
        var store = panel.Add(new SteamOrganizer());
        panel.Add(new LoginManager());
        account.OnLoginData += () => progress.Text = $"{account.nickName} is logged in.";
        var face = panel.Put(new Image(Pictures.Find("avatar_1")) { Name = "face", Dock = Dock.BottomLeft, Position = new(30, 30), Size = new(120) });

        panel.With("a reminder in ten seconds", () => LocalNotificationManager.ScheduleFreeDeckReminder(reschedule: false))
            .With("those of a log-in", () =>
            {
                LocalNotificationManager.SendPlayReminder();
                account.setAllNotifications();
            }).With("packs again and again", () =>
            {
                account.scheduleFreeDeckReminder(true);
                account.schedulePiggyBankReminder(true);
            }).With("none", () =>
            {
                account.scheduleFreeDeckReminder(false);
                account.schedulePiggyBankReminder(false);
                NotificationConsole.instance?.ClearAllNotifs();
            })
            .With("unpack all picture sets", () => sets.LoadAndExtractBundles(() => progress.Text = Here(), null))
            .With("only what is missing", () => sets.CheckingAssets(() => progress.Text = Here()))
            .With("read all tables afresh", () => ReadAll(account, read => progress.Text = $"{read} tables have come."))
            .With("the main page's banners", () =>
            {
                account.inicalized = true; // nobody logs in here
                account.getBannersJson(text => progress.Text = string.Join(", ", Json.Parse(text)["banners"].Select(banner => banner["type"].Text)));
            })
            .With("the store's log-in", store.SteamInitialize)
            .With("pretend to have a store", () =>
            {
                store.Store = new Pretended();
                store.LoadImage(0, () => progress.Text = store.Store.UserName, face);
            });
        panel.Put(new Label { Name = "pending", Dock = Dock.TopLeft, Position = new(30, -100), Width = 760, Style = Theme.Small }).Add<Pending>();
    }

    static string Here()
    {
        var all = AssetsPathUtil.GetAllImageBundles();
        return $"{all.Count(set => !BundleExtractor.IsMissing(set))} of {all.Count} sets are here.";
    }

    /// <param name="tell">How many have come so far.</param>
    static void ReadAll(AccountUserLoginData account, Action<int> tell)
    {
        HashSet<int> read = []; // one of them tells of each of its parts
        Action<Action, int>[] tables =
        [
            account.loadHeroes, account.loadLeagues, account.loadAccoutnLevel, account.loadBannersJson, account.loadVideosJson, account.loadDecksJson,
            account.loadSmashData, account.loadItemJson, account.LoadSundaySmash,
        ];
        foreach (var (number, table) in tables.Index())
            table(() =>
            {
                read.Add(number);
                tell(read.Count);
            }, 0);
    }

    /// <summary>The reminders that wait.</summary>
    sealed class Pending : Component
    {
        protected override void Frame() => ((Label)Object).Text = NotificationConsole.instance is { } console
            ? string.Join('\n', console.Service.Pending.OrderBy(one => one.DeliveryTime).Select(one => $"{one.DeliveryTime}   {one.Title}   {one.Body}")) : "";
    }

    sealed class Pretended : IStoreClient
    {
        public bool IsInitialised => true;
        public string UserName => "Somebody at a store";
        public ulong UserId => 1;
        public Picture? LargeAvatar(ulong user) => Pictures.Find("avatar_2") as Picture;
    }
}
