using Ruckus.Engine;

// The world is one for each process. Tests of several peers load their own copies of it.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
// As they are written, in every folder and on every machine.
[assembly: TestCollectionOrderer(typeof(Xunit.v3.UnorderedTestCollectionOrderer))]
[assembly: TestClassOrderer(typeof(Xunit.v3.UnorderedTestClassOrderer))]
[assembly: TestMethodOrderer(typeof(Xunit.v3.UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(Xunit.v3.UnorderedTestCaseOrderer))]
// What the program says is shown with the tests that fail.
[assembly: CaptureConsole]

namespace Ruckus.Tests;

/// <summary>A test in a world of its own, empty at the start, and with a data folder of its own.</summary>
public abstract class InWorld : IDisposable
{
    /// <summary>Holds the data folder, and the logs beside it.</summary>
    readonly string home = Path.Join(Path.GetTempPath(), "ruckus-" + Guid.NewGuid().ToString("N")[..8]);

    protected InWorld()
    {
        World.Reset();
        FaultsAttribute.Forget();
        Settings.PutBack();
        Settings.Scenes.Clear();
        FaultsAttribute.Listen();
        Canvas.Window = new(1280, 720);
        Files.Folder = Path.Join(home, "Data");
    }

    public virtual void Dispose()
    {
        if (Directory.Exists(home))
            Directory.Delete(home, recursive: true);
        GC.SuppressFinalize(this);
        Found.Nothing(Belongings.Debts());
    }
}
