/*
 * Runs the comic pages among its children in order. StartFlow resets them and starts the first;
 * each page gets NextPage as its callback, until none is left and onComplete is called.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Comics;

/// <summary>Plays the pages below it one after another.</summary>
public sealed class ComicsRunner : Component
{
    private ComicsPageItem[] _pages = [];
    private Action? _onComplete;
    private int _currentPage;

    public void StartFlow(Action onComplete)
    {
        _onComplete = onComplete;
        // Pages are collected at each start, so SetPages has to come before StartFlow to have an
        // effect.
        _pages = [.. Node.Children.Select(page => page.Need<ComicsPageItem>())];
        Array.ForEach(_pages, page => page.DoReset());
        _currentPage = 0;
        NextPage();
    }

    /// <summary>Replaces the whole comic.</summary>
    public void SetPages(IEnumerable<Node> pages)
    {
        foreach (var page in Node.Children.ToArray())
        {
            page.Destroy();
        }

        Node.Children.Add(pages);
    }

    /// <summary>The book in which the pages lie.</summary>
    public static Node Build(params ReadOnlySpan<Node> pages) => new Node("Pages") { Components = { new ComicsRunner() } }.Fill().Holding(pages);

    private void NextPage()
    {
        if (_currentPage < _pages.Length)
        {
            // The index moves on before the page starts, so the callback finds the next one: with
            // two pages the third call completes the comic.
            _pages[_currentPage++].StartPageFlow(NextPage);
        }
        else
        {
            _onComplete?.Invoke();
        }
    }
}
