/*
 * Checks preferences, secrets, files and resources on a real folder, and at the end the curve,
 * which needs no disk. Preferences holds its values in memory, so a test saves, calls Restart to
 * make it forget them, and then reads what the disk has. Saving happens through Save, or by itself
 * as the world runs.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public sealed class StorageTests : InWorld
{
    /// <summary>As another run of the program would find it.</summary>
    static void Restart()
    {
        var place = Files.Folder;
        // Asking for anything while the folder is a strange one makes Preferences let go of the
        // values it holds. Without that call the switch there and back would go unnoticed, and the
        // tests would read memory instead of the disk.
        Files.Folder = Path.GetTempPath() + Guid.NewGuid();
        Preferences.Has("");
        Files.Folder = place;
    }

    [Fact]
    public void Preferences_come_back_as_they_were_saved()
    {
        Preferences.SetInt("int", -3);
        Preferences.SetFloat("float", 0.1f);
        Preferences.SetText("text", "Ж \"1\"\n");
        Preferences.SetText("gone", "x");
        Preferences.Delete("gone");
        Preferences.Save();
        // Comes after Save, and the world doesn't run before the restart, so -3 must come back.
        Preferences.SetInt("int", 4);
        Restart();
        Assert.Equal((-3, 0.1f, "Ж \"1\"\n"), (Preferences.GetInt("int"), Preferences.GetFloat("float"), Preferences.GetText("text")));
        Assert.Equal((false, 7, "none"), (Preferences.Has("gone"), Preferences.GetInt("gone", 7), Preferences.GetText("gone", "none")));
    }

    /// <summary>Whatever ends the program with the next frame.</summary>
    [Fact]
    public void Changes_are_saved_by_themselves_and_other_programs_keep_theirs()
    {
        Preferences.SetText("Language", "German");
        // Plays another program that writes between the change and its saving. The changed key
        // wins over "Polish", while "music", which was not touched here, is kept.
        Files.Write("preferences.json", """{"Language": "Polish", "music": 3}""");
        World.Run(0.3); // not at once, if another test has just saved something
        Restart();
        Assert.Equal(("German", 3), (Preferences.GetText("Language"), Preferences.GetInt("music")));
    }

    [Fact]
    public void What_the_disk_refused_is_saved_later()
    {
        Preferences.SetInt("level", 3);
        // A folder in the file's place makes the write fail, and Save must not throw. Once it is
        // gone, running the world for 31 seconds has to save the level without another call to
        // Save.
        Directory.CreateDirectory(Files.PathOf("preferences.json")); // nobody can write there
        Preferences.Save();
        Directory.Delete(Files.PathOf("preferences.json"));
        World.Run(31);
        Restart();
        Assert.Equal(3, Preferences.GetInt("level"));
    }

    [Fact]
    public void Secrets_lie_locked_in_private_files()
    {
        // Secrets need neither Save nor a turn of the world: the restart follows at once.
        Preferences.SetSecret("TOKEN", "abc-token");
        Restart();
        Assert.Equal("abc-token", Preferences.GetSecret("TOKEN"));
        foreach (var path in Directory.GetFiles(Files.Folder))
        {
            Assert.DoesNotContain("abc-token", File.ReadAllText(path));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        }
        File.WriteAllText(Files.PathOf("secrets"), "damaged beyond repair, but long enough to look like something");
        Restart();
        Assert.Equal("", Preferences.GetSecret("TOKEN"));
    }

    /// <summary>It may be a virus scanner, or a start as root that has left files behind.</summary>
    [Fact]
    public void Secrets_that_others_hold_are_not_written_over()
    {
        Preferences.SetSecret("TOKEN", "old account");
        // FileShare.None keeps the file from being read, so the secret comes back empty, as if
        // there were none.
        using (new FileStream(Files.PathOf("secrets"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Restart();
            Assert.Equal("", Preferences.GetSecret("TOKEN"));
        }
        // The file is free again, but it could not be read before, so the new secret lives in
        // memory only. AreKept tells so, and the next restart brings back the old one.
        Preferences.SetSecret("TOKEN", "new account");
        Assert.Equal(("new account", false), (Preferences.GetSecret("TOKEN"), Preferences.AreKept));
        Restart();
        Assert.Equal("old account", Preferences.GetSecret("TOKEN"));
    }

    /// <summary>A look at a file that is being written, such as that of the next run after a kill, finds the old text or the new one.</summary>
    [Fact]
    public void A_file_is_never_half_written()
    {
        // The two differ in letter and length, so a mixed or shortened reading equals neither.
        string[] texts = [new('a', 3_000_000), new('b', 2_000_000)];
        // Must come before the thread starts, or its first look could find no file.
        Files.Write("file", texts[0]);
        var isOver = false;
        HashSet<string> seen = [];
        var looking = new Thread(() =>
        {
            while (!Volatile.Read(ref isOver))
                seen.Add(Files.Text("file")!);
        });
        looking.Start();
        for (var i = 0; i < 20; i++)
            Files.Write("file", texts[i % 2]);
        Volatile.Write(ref isOver, true);
        // The thread fills the set without a lock, so the set may be read only after the join.
        looking.Join();
        Assert.Subset(texts.ToHashSet(), seen);
    }

    [Theory]
    [InlineData("../x")]
    [InlineData("a/../../x")]
    [InlineData("..")]
    public void Names_do_not_lead_out_of_the_data_folder(string name) => Assert.Throws<ArgumentException>(() => Files.Write(name, "x"));

    [Fact]
    public void Resources_are_found_without_their_extension()
    {
        // The byte order mark must not show in the text that is read. The folder stays part of the
        // name: "sample" alone finds nothing.
        Files.Write("OFFLINE/sample.json", "\uFEFF{}");
        Resources.Add(Files.Folder);
        Assert.Equal(("{}", null), (Resources.Text("OFFLINE/sample"), Resources.Text("sample")));
    }

    /// <summary>
    /// Outside the keys the nearest value holds. Halfway from 2 to 3, with slope 0 leaving and 1.5
    /// arriving, the cubic gives 2.5 - 1.5 / 8 = 2.3125.
    /// </summary>
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0.5f, 2.3125f)]
    [InlineData(1, 3)]
    [InlineData(2, 2)]
    [InlineData(9, 1)]
    public void A_curve_goes_through_its_keys(float time, float value) =>
        Assert.Equal(value, new Curve(new(0, 2, 5, 0), new(1, 3, 1.5f, 0), (3, 1)).At(time), 5);
}
